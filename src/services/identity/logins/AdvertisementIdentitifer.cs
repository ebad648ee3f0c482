/*
 * Tells apart four kinds of identifier, numbered from 0 in order.
 */
namespace Norvo.Mvt.Services.Identity;

public enum AdvertisementIdentitifer { Idfa, Idfv, AndroidId, GoogleAdvertisingId }
