/*
 * Checks how pointer moves, presses and releases become enter, exit, click, drag and long press
 * events. Place puts a named node with a Control component on the page, and that component writes
 * each event with the node's name to the shared list. Move keeps one height and changes only x, so
 * a test is read along a line. The long press also needs ticks of the loop the stage was built on.
 */
using SkiaSharp;

namespace Engine.Tests;

public class PointerTests
{
    private readonly Loop loop = new();
    private readonly Stage stage;
    private readonly List<string> seen = [];

    public PointerTests() => stage = new(loop, new(1080, 1920));

    [Fact]
    public void AClickGoesToTheTopmostNodeAndNotToOneThatIsCovered()
    {
        // The nodes cover 0 to 100 and 50 to 150: x 75 lies in both, x 25 only in the lower one.
        Place(0, "lower");
        Place(50, "upper");

        Click(75);
        Click(25);
        // This node has no handlers but blocks the pointer, so the third click is lost rather than
        // passed to what lies below.
        stage.Default.Page.Add(new Node { Box = SKRect.Create(0, 0, 500, 500), BlocksPointer = true });
        Click(75);

        Assert.Equal(["upper click", "lower click"], seen.Where(each => each.EndsWith("click")));
    }

    [Fact]
    public void APressThatMovesAwayIsADragAndNoClick()
    {
        Place(0, "it");
        Move(10);
        stage.Pointer.Down(PointerButton.Left);
        // 5 units from the press is too little for a drag and gives no event; 80 units begins one.
        Move(15);
        Move(90);
        Move(400);
        stage.Pointer.Up(PointerButton.Left);

        // The drag stays with the node after the pointer has left it, and the release ends it
        // without a click.
        Assert.Equal(["it enter", "it begin drag", "it drag", "it exit", "it drag", "it end drag"], seen);
    }

    [Fact]
    public void AHeldPressIsTold()
    {
        Place(0, "it");
        Move(10);
        stage.Pointer.Down(PointerButton.Left);
        // The list must hold a single entry although the button stays down for the whole loop.
        for (var tick = 0; tick < 60; tick++)
            loop.Tick(Loop.SecondsPerTick);

        Assert.Equal(["it enter", "it long press"], seen);
    }

    private Node Place(float x, string name)
    {
        var node = new Node { Name = name, Box = SKRect.Create(x, 0, 100, 100), Components = [new Control(seen)] };
        stage.Default.Page.Add(node);
        return node;
    }

    private void Click(float x)
    {
        Move(x);
        stage.Pointer.Down(PointerButton.Left);
        stage.Pointer.Up(PointerButton.Left);
    }

    /// <summary>
    /// 50 below the top edge, the middle of nodes that are 100 high.
    /// </summary>
    private void Move(float x) => stage.Pointer.Move(new(x, 1920 - 50));

    private sealed class Control(List<string> seen) : Component, IPointerEnterHandler, IPointerExitHandler,
        IPointerClickHandler, IDragHandler, ILongPressHandler
    {
        public void OnPointerEnter(PointerEvent pointer) => Add("enter");
        public void OnPointerExit(PointerEvent pointer) => Add("exit");
        public void OnPointerClick(PointerEvent pointer) => Add("click");
        public void OnLongPress(PointerEvent pointer) => Add("long press");
        public void OnBeginDrag(PointerEvent pointer) => Add("begin drag");
        public void OnDrag(PointerEvent pointer) => Add("drag");
        public void OnEndDrag(PointerEvent pointer) => Add("end drag");
        private void Add(string what) => seen.Add($"{Node.Name} {what}");
    }
}
