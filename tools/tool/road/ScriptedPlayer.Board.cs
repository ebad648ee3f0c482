/*
 * Plays the open puzzle through the window, as a player with a keyboard and a mouse would. Fill
 * types right letters mixed with whims, and UsePowerUp buys help; both first wait with AwaitTurn
 * and put the selection on an unsolved square with SelectUnsolved. Orders go out through Do, Edit
 * or Click, and Until then replaces Sight with newer ones, so what was read from Board before an
 * order may be out of date after it.
 */
using Tqv.Game.Managers;

namespace Tools.Road;

// What he does on the board.
public sealed partial class ScriptedPlayer
{
    /// <summary>With fewer coins he buys no power-up, so that he can always pay for a puzzle.</summary>
    private const int Savings = 70;

    private static readonly string[] WindowSizes = ["405x720", "540x960", "800x800", "1280x800", "1600x900"];
    private static readonly string[] CursorKeys = ["Left", "Right", "Up", "Down", "Tab", "Space", "Home", "End"];

    /// <summary>Between two letters.</summary>
    public TimeSpan Pace { get; set; }

    /// <summary>So often in one puzzle he does something else than type the right letter.</summary>
    public double Whims { get; set; }

    /// <summary>The last letter stands, perhaps by a power-up.</summary>
    public bool IsGridFull => Sight.Board is { } board && board.Letters == board.Solution;

    private BoardSight Board => Sight.Board ?? throw new RoadFailure($"The board is gone. The player sees {Sight}");

    /// <summary>Types until this share of the squares is right.</summary>
    public void Fill(double share = 1)
    {
        // With 25 squares and a share of 0.5 he goes on while more than 12.5 are unsolved, so he
        // stops at 12.
        while (AwaitTurn() && Board.Unsolved.Length > (1 - share) * Board.Letters.Length)
        {
            // The chance is drawn anew on each pass: Whims of 2 on 25 squares give 8 percent.
            if (random.NextDouble() * Board.Letters.Length < Whims)
                FollowWhim();
            else if (SelectUnsolved())
                Type(Board.Solution[Board.Selected]);
            Rest(Pace);
        }
    }

    public void UsePowerUp()
    {
        var powerUp = random.GetItems([PowerUp.SeeWrong, PowerUp.LetterBlast, PowerUp.RevealWord], 1)[0];
        // The negated comparison also stops him when no coins are shown, since null >= 70 is
        // false.
        if (HasReadComplaint || !AwaitTurn() || !SelectUnsolved() || !(Sight.Coins >= Savings))
            return;
        var name = powerUp == PowerUp.SeeWrong ? "See Wrong"
            : powerUp == PowerUp.RevealWord ? "Reveal Word" : "Letters";
        var tab = Array.Find(Sight.Buttons, button => button.EndsWith(name, StringComparison.Ordinal)) ?? name;
        Doing?.Invoke(Step.PowerUp);
        if (powerUp == PowerUp.SeeWrong)
        {
            Click(tab);
            Until(name, () => Board.HasSeeWrong);
            return;
        }
        // The count has to be taken before the click, as the wait below compares against it. The
        // purchase is entered first too, because the click already brings new sights to Page.Note.
        var purchase = new Purchase(powerUp.Kind) { RevealedBefore = Board.RevealedCount };
        Page.Purchases.Add(purchase);
        Click(tab);
        // A power-up may fill the last squares, so a full grid ends the wait as well as a ready
        // one.
        Until($"the letters of {name}",
            () => Board.RevealedCount > purchase.RevealedBefore && (Board.IsReady || IsGridFull));
        (purchase.IsReceived, purchase.IsOwed) = (true, !Diary.IsTroubled);
    }

    /// <returns>False when there is nothing left to type.</returns>
    private bool AwaitTurn()
    {
        Until("a board that takes letters", () => IsGridFull || Board.IsReady);
        return !IsGridFull;
    }

    /// <returns>False when something has come in between.</returns>
    private bool SelectUnsolved()
    {
        // A selection that is already on an unsolved square stays; otherwise he clicks the first
        // one.
        if (Board.Unsolved is [var first, ..] unsolved && !unsolved.Contains(Board.Selected))
        {
            Do("square", $"{first}");
            RoadFailure.Unless(Board.Selected == first || !Board.IsReady, "A click on a square doesn't select it.");
        }
        return Board.IsReady && Board.Unsolved.Contains(Board.Selected);
    }

    private void Type(char letter)
    {
        // Both are read before the key goes out, because the selection may move on with it.
        var (at, isRight) = (Board.Selected, letter == Board.Solution[Board.Selected]);
        Doing?.Invoke(isRight && Board.Unsolved.Length == 1 ? Step.LastLetter : Step.Type);
        Edit(Whims > 0 && random.Next(8) == 0 && Sight.Offers($"{letter}") ? "click" : "key", $"{letter}");
        RoadFailure.Unless(Board.Letters[at] == letter || !Board.IsReady, $"A typed {letter} doesn't stand: {Board}");
    }

    private void Edit(string verb, string what)
    {
        // Sights that arrive during Do reach Page.Note with this flag set. If Do throws, as when
        // the game is killed, it stays set.
        Page.IsKeyUnderWay = true;
        Do(verb, what);
        Page.IsKeyUnderWay = false;
    }

    private void FollowWhim()
    {
        // The wrong letter stands twice, so it comes up two times in six.
        Action[] whims =
        [
            TypeWrongLetter,
            TypeWrongLetter,
            () => Edit("key", random.Next(2) == 0 ? "Backspace" : "Delete"),
            () => Do("key", random.GetItems(CursorKeys, 1)[0]),
            () => Do("resize", random.GetItems(WindowSizes, 1)[0]),
            Pause,
        ];
        random.GetItems(whims, 1)[0]();
    }

    private void TypeWrongLetter()
    {
        // A shift of 1 to 25 never comes back to the right letter: Y is 24, and with 5 makes 29,
        // which wraps to 3, a D.
        if (SelectUnsolved())
            Type((char)('A' + (Board.Solution[Board.Selected] - 'A' + random.Next(1, 26)) % 26));
    }

    private void Pause()
    {
        Do("minimise");
        if (IsSaving)
            Page.NoteSave();
        Rest(TimeSpan.FromMilliseconds(random.Next(200)));
        Do("restore");
    }
}
