using Engine;
using Tqv.Core;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.IO;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using Tqv.GameStates;
using Tqv.Tests.Crossword;
using Tqv.UI.Controllers;
using Tqv.UI.Views;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tqv.Tests.Board;

/// <summary>Somebody who plays one of today's puzzles in the whole game, with the keyboard.</summary>
internal sealed class BoardPlayer
{
    private readonly RunningGame game;
    private readonly DailyDate date;

    /// <summary>Signs in, and stores a puzzle for today unless there is one.</summary>
    public BoardPlayer(RunningGame game, ShowPuzzleGridType size = ShowPuzzleGridType.mini)
    {
        this.game = game;
        game.Until(() => game.Sees("Play as guest") || IsHome);
        if (!IsHome)
            game.Press("Play as guest");
        game.Until(() => IsHome && Game.GameLoadingManager.GetTask(GameLoadingStep.PuzzleSyncCompleted).IsCompleted);
        date = new(Game.Today, size);
        if (Store.GetAnyPuzzleRecord(date.Stored) is null)
            Store.CreatePuzzles([PuzzleOf(date)]);
    }

    private static TqvGame Game => GameMvt.Instance;

    public static PuzzleDatabase Store => Game.LocalDatabaseManger.PuzzleDatabase;

    /// <summary>Null while it isn't on the stack.</summary>
    public GameStateBoard? Board => Game.GameStateManager.GetGameMode<GameStateBoard>();

    public SolverPuzzleController Solver => Board!.Controller!.PuzzleController;

    public GameBoardView View => game.Visible<GameBoardView>().Last();

    public PuzzleRecord Record => Store.GetAnyPuzzleRecord(date.Stored)!;

    private static bool IsHome => GameMvt.InstanceOrNull?.GameStateManager.Contains<GameStateHome>() == true;

    /// <summary>Asks for the board, and answers nothing that it may ask.</summary>
    public void Open() =>
        GameStateManager.StateGameBoard(Record.ID, ShowPuzzleOrigin.today, false, "home_page", false, date.Size);

    /// <summary>Opens the board and waits until the timer runs, or the puzzle is solved.</summary>
    public BoardPlayer Begin()
    {
        Open();
        AnswerPopupsUntil(() => Board?.Controller is not null && (View.canStartTimer || Solver.Completed));
        return this;
    }

    public void Press(Key key) => game.Hit(key);

    /// <summary>Enters the selected square's letter, or another one.</summary>
    public void Type(bool isRight = true) =>
        Press(Key.A + (Solver.SelectedCell.Solution - 'A' + (isRight ? 0 : 1)) % 26);

    /// <summary>Enters right letters until so many squares are left.</summary>
    public void Fill(int left = 0) => AnswerPopupsUntil(() =>
    {
        if (Solver.Puzzle.Cells.Count(cell => cell.IsEmpty) <= left)
            return true;
        if (!GameBoardController.AnimationPlaying && !Game.GameStateManager.IsPopUpActive())
            Type();
        return false;
    });

    /// <summary>Lets the game's time pass, without waiting for it.</summary>
    public void Pass(double seconds)
    {
        for (double passed = 0; passed < seconds; passed += Loop.SecondsPerTick)
            game.Application.Loop.Tick(Loop.SecondsPerTick);
    }

    public void AnswerPopupsUntil(Func<bool> condition) => game.Until(() =>
    {
        if (condition())
            return true;
        if (Game.GameStateManager.IsPopUpActive())
            Press(Key.Enter);
        return false;
    });

    /// <summary>Five squares wide as a mini, else fifteen.</summary>
    public static Puzzle PuzzleOf(DailyDate date)
    {
        string[] rows = [".PIE.", "HORSE", "ASKED", "STEAM", ".SAD."];
        var times = date.Size == ShowPuzzleGridType.mini ? 1 : 3;
        var puzzle = Grids.Create([.. Enumerable.Range(0, rows.Length * times)
            .Select(row => string.Concat(Enumerable.Repeat(rows[row % rows.Length], times)))]);
        puzzle.Description = new PuzzleDescription
        {
            SourceMoniker = DailyPuzzleAgent.Moniker, Published = date.Stored,
            URN = PuzzleDescription.GetPuzzleURN(DailyPuzzleAgent.Moniker, TimeUtils.DateString(date.Stored)),
        };
        foreach (var entry in puzzle.EntriesAcrossDown)
            entry.Clue = $"A word of {entry.Length} letters";
        return puzzle;
    }
}
