/*
 * Names the HTTP methods; Get is what an unset Method holds.
 */
namespace Norvo.Core.Net;

public enum WebMethod { Get, Post, Put, Delete, Patch }
