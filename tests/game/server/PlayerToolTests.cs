/*
 * Calls the command-line tool's Main within the test process and checks what it prints and the
 * exit code it returns. Each Run works on the same temporary folder, so coins, words and solved
 * puzzles pass from one command to the next. The cursor test stores a setting through the tool and
 * then opens the game itself on that folder to see it take effect.
 */
using Engine.Tests;
using Microsoft.Data.Sqlite;
using Norvo.Core.Net;
using Tools;
using Tools.Puzzles;
using Tqv.Game.Core.Models;
using Tqv.Utility;

namespace Tqv.Tests.Server;

/// <summary>A player's way over many runs of the whole game, as <c>./tool</c> goes it.</summary>
public sealed class PlayerToolTests : IDisposable
{
    private const string Day = "2020-01-06";

    private readonly TestFolder place = new();

    public void Dispose()
    {
        // This is static and would otherwise lead later tests to the back end of this one.
        Reachability.BackEnd = null;
        place.Dispose();
    }

    [Fact]
    public void WhatAPlayerOwnsOutlivesLostAnswersAndHisFilesAndAddsUp()
    {
        Assert.Contains("coins: 280,", Run("player grant thirty_coin --repeat 3"));
        // The first coin transaction is dropped, yet the balance must go from 280 to 260, and the
        // later runs must find the same 260.
        Assert.Contains("coins: 260,", Run("player post DebitSeeWrong --fail coin_transactions=dropx1"));
        Assert.Contains("1 reveal_word", Run("player give one_reveal_word"));
        var solved = Run($"puzzle solve {Day}");
        // Takes away the device's database and its spare, so that the coins, the word and the
        // solved puzzle have to come from the back end.
        File.Delete(place.File("User1.db"));
        File.Delete(place.File("User1.spare"));

        Assert.Contains("coins: 250,", Run("player start --new"));
        Assert.Matches("coins: 260, .*1 reveal_word.* stars: 3", Run("player start --as 100001"));
        // The last word printed by the solving must stand again behind the 100% in the day's line.
        Assert.Matches($"{Day} .* 100% +{solved.Trim().Split(' ')[^1]}", Run("puzzle list"));
        Assert.Contains("All adds up", Run("player check"));
        // With every request failing the command ends with 1 but still shows the balance known on
        // the device.
        Assert.Contains("coins: 260,", Run("player start --fail *=500", 1));

        // Without pooling the file is released at the end of the block, before the next command
        // opens it.
        using (var books = new SqliteConnection($"Data Source={place.File("backend/backend.db")};Pooling=False"))
        {
            books.Open();
            using var fraud = new SqliteCommand(
                "UPDATE player_record SET coins = 999; DELETE FROM user_puzzles", books);
            fraud.ExecuteNonQuery();
        }
        // The option (?s) lets the pattern run across line breaks, so both complaints may stand on
        // different lines.
        Assert.Matches(
            "(?s)260 coins, but the record has 999.*20200106 is solved on the device", Run("player check", 1));
    }

    /// <summary>
    /// The second square is filled first, then the first. The cursor then moves on from square 0:
    /// it skips the filled square 1 and lands on 2, or stops on 1 when the setting is off.
    /// </summary>
    [Theory]
    [InlineData("True", 2)]
    [InlineData("False", 1)]
    public void AStoredSettingSteersTheCursor(string skipsFilledSquares, int square)
    {
        Run($"player settings SkipCompletedCells {skipsFilledSquares}");

        Assert.Equal(square, GameHost.RunGame(["--data", place.Path], async (game, _) =>
        {
            var solver = await game.Open(DailyDate.FromStored(TimeUtils.Parse(Day)));
            var cells = solver.SelectedEntry!.Cells.ToList();
            foreach (var cell in new[] { cells[1], cells[0] })
            {
                solver.PickCell(cell);
                solver.KeyboardLetter(cell.Solution);
            }
            return cells.IndexOf(solver.SelectedCell);
        }));
    }

    /// <summary>Answers what the command printed.</summary>
    private string Run(string command, int exitCode = 0)
    {
        // The console's writer belongs to the whole process, so it is put back even when the
        // assertion on the exit code fails. The command is split at each space, so no argument may
        // contain one.
        var console = Console.Out;
        using var printed = new StringWriter();
        Console.SetOut(printed);
        try
        {
            Assert.Equal(exitCode, Tools.Program.Main([.. command.Split(' '), "--data", place.Path]));
            return $"{printed}";
        }
        finally
        {
            Console.SetOut(console);
        }
    }
}
