/*
 * Tells which power-ups to offer before regular, mini and midi puzzles. Each public property looks
 * for one variable name in the set for its size, which SwitchedOn fills from the experiment on
 * first use. The set then stays for the life of this object, even if it came out empty.
 */
using Norvo.Core.Util;

namespace Tqv.Game.Managers;

// Which power-ups are offered before a puzzle. Each size has an experiment, read once in a run.
public sealed partial class InventoryManager
{
    private const string Enabled = "enabled";

    public bool PreplayExperimentEnabled => RegularOffers.Contains(Enabled);

    public bool PreplaySeeWrongEnabled => RegularOffers.Contains("sw_prepuzzle");

    public bool PreplayLetterBlastEnabled => RegularOffers.Contains("lb_prepuzzle");

    public bool PreplayRevealWordEnabled => RegularOffers.Contains("rw_prepuzzle");

    public bool MinisPreplayExperimentEnabled => MiniOffers.Contains(Enabled);

    public bool MinisPreplaySeeWrongEnabled => MiniOffers.Contains("minis_sw_prepuzzle");

    /// <summary>
    /// Spelt with fl here, where the other sizes have lb.
    /// </summary>
    public bool MinisPreplayLetterBlastEnabled => MiniOffers.Contains("minis_fl_prepuzzle");

    public bool MidisPreplayExperimentEnabled => MidiOffers.Contains(Enabled);

    public bool MidisPreplaySeeWrongEnabled => MidiOffers.Contains("midis_sw_prepuzzle");

    public bool MidisPreplayLetterBlastEnabled => MidiOffers.Contains("midis_lb_prepuzzle");

    private HashSet<string> RegularOffers => field ??= SwitchedOn("TQV_Preplay_Powerups_On_Off");

    private HashSet<string> MiniOffers => field ??= SwitchedOn("TQV_Minis_Preplay_Powerups_On_Off");

    private HashSet<string> MidiOffers => field ??= SwitchedOn("TQV_Midis_Preplay_Powerups_On_Off");

    /// <summary>The variables that are true; none if the experiment says that it isn't enabled.</summary>
    private HashSet<string> SwitchedOn(string experiment)
    {
        if (game.QomManager.GetOptimization(experiment)?.Variables is not { } variables)
            return [];
        HashSet<string> on = [.. from each in variables where StringUtil.ParseBool(each.Value, false) select each.Key];
        // Only a variable "enabled" that is there and not true clears the set: enabled=false with
        // sw_prepuzzle=true gives nothing, while sw_prepuzzle=true alone is kept, although
        // PreplayExperimentEnabled is then false.
        return variables.ContainsKey(Enabled) && !on.Contains(Enabled) ? [] : on;
    }
}
