namespace Norvo.Mvt.Services.Log;

public interface IPerformanceMetric
{
    /// <summary>The name under which the servers collect it.</summary>
    string Metric { get; }

    Dictionary<string, object?> ToJson();
}
