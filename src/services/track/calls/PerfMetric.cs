/*
 * Lists the performance metrics; renaming one changes the word TrackEnums makes.
 */
namespace Norvo.Mvt.Services.Track;

public enum PerfMetric { Api, Fps, Bandwidth, MemUsage, Transition, Request, Load, Error, Timing }
