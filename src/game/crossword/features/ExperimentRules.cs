using System.Text.Json;
using Norvo.Core.JLogger;
using Tqv.RNX.Dto;

namespace Tqv.Game.Managers;

/// <summary>A variable of an experiment that holds a whole record, as JSON.</summary>
internal static class ExperimentRules
{
    /// <summary>Null, which switches a feature off, for rules that are missing or can't be read.</summary>
    public static T? Read<T>(string? text) where T : class
    {
        try
        {
            return GameServerJson.ReadOrNull<T>(text);
        }
        catch (JsonException trouble)
        {
            Log<QomManager>.Warn("An experiment's {0} can't be read: {1}", typeof(T).Name, trouble.Message);
            return null;
        }
    }
}
