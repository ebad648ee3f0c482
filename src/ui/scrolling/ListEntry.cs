/*
 * Builds a gallery page around a long list, with steps that jump, insert and remove in it. ListOf
 * hands the view a template row before it adds the entries, which are plain Player data without
 * nodes. A PlayerRow draws whichever Player its Data holds at the time.
 */
using Engine;
using Norvo.GameEngine.UI;
using Norvo.GameEngine.UI.Layout;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Norvo.UI.Gallery;

/// <summary>A list of 10,000 players, of whom only those in sight have rows.</summary>
public sealed class ListEntry() : GalleryEntry("list", "scrolling")
{
    private const int Players = 10_000;

    public override Node Build(Exhibit exhibit)
    {
        var list = ListOf(Players);
        // Counts on from the last player, so the first one inserted is 10001 and equals none in
        // the list.
        var next = Players;
        exhibit.Step("to the end", list.View.JumpToEnd);
        exhibit.Step("to the start", list.View.JumpToStart);
        exhibit.Step("to player 5000", () => list.View.GoToElement(new Player(5000), 0));
        exhibit.Step("new player in sight", () => list.View.InsertElementAfter(InSight(), new Player(++next)));
        exhibit.Step("remove one in sight", () => list.View.RemoveElement(InSight()));
        return list;

        // Asked anew at each step, as scrolling changes the answer. It needs a row in sight that
        // has data.
        JScrollViewElementData InSight() => list.View.GetClosestVisibleElement()!.Data!;
    }

    public static ScrollArea ListOf(int players)
    {
        var template = Node.Template(() => new()
        {
            Components = [new JLayoutElement { minHeight = LeaderboardRow.Height }, new PlayerRow()],
        });
        var list = new ScrollArea { Margins = default, Content = new Column { Padding = new((int)Measures.Space4) } };
        list.View.Initialize(template.Find<PlayerRow>()!);
        for (var number = 1; number <= players; number++)
            list.View.AddElement(new Player(number));
        return list;
    }

    private sealed class Player(int number) : JScrollViewElementData
    {
        public int Number => number;

        /// <summary>
        /// The number alone decides, so the new Player(5000) of the step equals the entry that
        /// ListOf made.
        /// </summary>
        public override bool Equals(JScrollViewElementData? other) => other is Player player && player.Number == number;
    }

    private sealed class PlayerRow : JScrollViewElement
    {
        private readonly Avatar avatar = new() { Box = SKRect.Create(16, 12, 64, 64) };
        private readonly Text name = new()
        {
            Margins = new(104, 0, 24, 0), Style = TextStyles.Body with { Vertical = TextAlign.Center },
        };

        /// <summary>
        /// Runs whenever Data is set, also on a row that showed another player before, so all that
        /// depends on the player has to be set here.
        /// </summary>
        public override void Render()
        {
            var number = ((Player)Data!).Number;
            // Runs from A to Z and round again: player 25 gets Z, 26 gets A, 27 gets B.
            avatar.PlayerName = $"{(char)('A' + number % 26)}";
            name.Content = $"{avatar.PlayerName}. Player {number}";
        }

        protected override void OnCreated()
        {
            Node.Add(avatar);
            Node.Add(name);
        }
    }
}
