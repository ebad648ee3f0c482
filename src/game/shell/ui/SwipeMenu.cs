using Engine;
using Norvo.UI.Widgets;

namespace Tqv.UI.Views;

/// <summary>Cards side by side. The one in the middle is larger than the others, and each swipe brings one
/// there.</summary>
public sealed class SwipeMenu : Node
{
    private const float OtherCardScale = 0.8f;

    private IReadOnlyList<Node> cards = [];
    private Carousel? carousel;

    public SwipeMenu()
    {
        ClipCorner = 0;
        Attach(new Scaler(ScaleCards));
    }

    /// <summary>Raised with the number of the card that has come to rest in the middle.</summary>
    public event Action<int>? AnimateButton;

    /// <summary>The card in the middle.</summary>
    public int CurrentActivePuzzle => carousel?.Snap.CurrentPage ?? 0;

    /// <param name="newCards">All as large as the first. They end the old ones.</param>
    /// <param name="current">The one in the middle at first.</param>
    public void SetCards(IReadOnlyList<Node> newCards, int current)
    {
        carousel?.Destroy();
        carousel = null;
        cards = newCards;
        if (cards.Count == 0)
            return;
        var size = cards[0].Size;
        foreach (var card in cards)
            card.SizeDelta = default;
        carousel = new()
        {
            Anchor = new(0.5f), SizeDelta = new(size.X, size.Y + Carousel.DotsHeight), ShowsNeighbours = true,
            Pages = cards, Snap = { startingCard = current },
        };
        carousel.Snap.OnSelectionChangeEndEvent.AddListener(card => AnimateButton?.Invoke(card));
        Add(carousel);
    }

    private void ScaleCards()
    {
        foreach (var card in cards)
        {
            var distance = Math.Abs(FromWorld(card.Center).X) / card.Size.X;
            card.Scale = new(1 - (1 - OtherCardScale) * Math.Min(1, distance));
        }
    }

    private sealed class Scaler(Action scale) : Component, ILateTicking
    {
        public void LateTick(double seconds) => scale();
    }
}
