using Tqv.Game.Core.Models;
using Tqv.Game.Managers;

namespace Tools.Road;

/// <summary>What the scripted player has seen and done. It outlives the games that he starts.</summary>
public sealed class Diary
{
    private readonly Dictionary<DailyDate, DiaryPage> pages = [];

    public IEnumerable<DiaryPage> Pages => pages.Values;

    /// <summary>As home has called him.</summary>
    public string? Name { get; set; }

    /// <summary>The coins of the gifts that he has claimed.</summary>
    public int GiftCoins { get; set; }

    /// <summary>The power-ups that were put into his stock, by their kind.</summary>
    public Dictionary<PowerUp, int> Given { get; } = [];

    /// <summary>A fault has struck. Without one the game has nothing to complain of.</summary>
    public bool IsTroubled { get; set; }

    /// <summary>False while the disk is full.</summary>
    public bool CanStore { get; set; } = true;

    public DiaryPage this[DailyDate date] => pages.TryGetValue(date, out var page) ? page : pages[date] = new(date);
}
