/*
 * Opens a real window and sends it SDL events as if somebody clicked, typed and closed it. Run
 * returns only after the quit event, so the user's part is played by Play, a routine that must be
 * started before Run and goes on while the loop ticks. The Typed node notes what reaches it and
 * changes its color, so that input and drawing can both be checked once Run is over.
 */
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine.Tests;

public unsafe class WindowTests
{
    [Fact]
    public void ARealWindowIsClickedTypedInDrawnAndClosed()
    {
        Assert.SkipWhen(Environment.GetEnvironmentVariable("DISPLAY") is null or "", "There is no display.");
        var loop = new Loop();
        var life = new Lifecycle();
        var stage = new Stage(loop, new(540, 960)) { Background = SKColors.White };
        var typed = new Typed { Box = SKRect.Create(200, 200, 400, 400) };
        stage.Default.Page.Add(typed);
        using var window = Window.Open("Velloran test", new(null, null, 540, 960), stage, life, out var error);
        Assert.True(window is not null, error);

        // The event carries only a pointer to the text, so the text must stay in place until the
        // window has handled the event. It is freed after Run for that reason.
        var text = Marshal.StringToCoTaskMemUTF8("Zoë");
        SKColor before = default, after = default;
        loop.Routines.Start(Play());
        window.Run();
        life.End();
        Marshal.FreeCoTaskMem(text);

        Assert.Equal("click, Enter, Zoë", typed.Heard);
        Assert.Equal((SKColors.Blue, SKColors.Red), (before, after));

        IEnumerator<Wait?> Play()
        {
            // Before the first frame there is no picture to take a color from.
            yield return Wait.Until(() => window.FrameCount > 0);
            before = ColorAt(200, 200);
            Send(new() { motion = new() { type = SDL_EventType.SDL_EVENT_MOUSE_MOTION, x = 200, y = 200 } });
            foreach (var type in new[]
                { SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP })
                Send(new() { button = new() { type = type, button = 1, x = 200, y = 200 } });
            // Sending only puts the events into a queue; the click reaches the node in a later
            // tick.
            yield return Wait.Until(() => typed.Heard != "");
            // The frame of the same tick shows it.
            yield return null;
            after = ColorAt(200, 200);
            // Key and text are sent only now, because the node takes the keyboard's focus when it
            // is clicked.
            Send(new() { key = new() { type = SDL_EventType.SDL_EVENT_KEY_DOWN, key = SDL_Keycode.SDLK_RETURN } });
            Send(TextEvent(text));
            // Stands last in the queue, so the key and the text are handled before the window
            // closes.
            Send(new() { type = (uint)SDL_EventType.SDL_EVENT_QUIT });
        }

        SKColor ColorAt(int x, int y)
        {
            using var image = window.Snapshot();
            using var pixels = SKBitmap.FromImage(image);
            return pixels.GetPixel(x, y);
        }
    }

    private static SDL_Event TextEvent(nint text) =>
        new() { text = new() { type = SDL_EventType.SDL_EVENT_TEXT_INPUT, text = (byte*)text } };

    /// <summary>
    /// SDL copies the event into its queue, so the address has to be good only during the call.
    /// False would mean that the event was not queued.
    /// </summary>
    private static void Send(SDL_Event happened) => Assert.True(SDL_PushEvent(&happened));

    private sealed class Typed : Node, IPointerClickHandler, IKeyHandler, ITextHandler
    {
        private readonly List<string> heard = [];

        public string Heard => string.Join(", ", heard);

        public void OnPointerClick(PointerEvent pointer)
        {
            Hear("click");
            Stage!.Keyboard.SetFocus(this, byKeyboard: true);
        }

        public bool OnKey(KeyPress key) => Hear(key.Key.ToString());

        public bool OnText(string text) => Hear(text);

        protected override void Draw(SKCanvas canvas, SKSize size) =>
            canvas.FillRound(SKRect.Create(size), 0, heard.Count == 0 ? SKColors.Blue : SKColors.Red);

        /// <summary>
        /// Returns true so that OnKey and OnText can report the input as handled.
        /// </summary>
        private bool Hear(string what)
        {
            heard.Add(what);
            // Without this the node would not be drawn again, and the blue would stay.
            Invalidate();
            return true;
        }
    }
}
