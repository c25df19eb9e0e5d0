using System.Numerics;

namespace Tarnwick.Inspector;

public static partial class tavi
{
    /// <summary>The screen as pages see it, and the window in which they are shown.</summary>
    public static class GameView
    {
        private const int TooltipPasses = 50;

        public delegate void WindowFunction();

        /// <summary>True in the frame in which the pointer was found over a page, and in the next one.</summary>
        public static bool MouseOverUI
        {
            get => Shared._mouseOverUi >= Time.Frame - 1;
            set => Shared._mouseOverUi = value ? Time.Frame : Shared._mouseOverUi;
        }

        /// <summary>What the user did last in this frame.</summary>
        public static LatestInteractionEvent LatestEvent
        {
            get
            {
                if (Shared._interactionFrame.TryEnter())
                    Shared._latestEvent = LatestInteractionEvent.None;
                return Shared._latestEvent;
            }

            set
            {
                Shared._interactionFrame.TryEnter();
                Shared._latestEvent = value;
            }
        }

        public static Vector2 Resolution => new(Width, Height);

        public static int Width => (int)Gui.ScreenSize.X;

        public static int Height => (int)Gui.ScreenSize.Y;

        public static float AspectRatio => (float)Width / Height;

        private static ViewState Shared => World.Current.Slot<ViewState>();

        /// <summary>An authoring tool would show it. The game does not.</summary>
        public static void ShowNotification(string text)
        {
        }

        private static void WriteTooltipLine()
        {
            var shared = Shared;
            if (Gui.ToolTip.Length > 0)
                (shared._tooltip, shared._tooltipDelay) = (TwGeneral.F("{0}:{1}", Msg.ToolTip.GetText(), Gui.ToolTip), TooltipPasses);
            else if (--shared._tooltipDelay < 1)
                (shared._tooltip, shared._tooltipDelay) = (" ", 0);
            Nl();
            shared._tooltip.TaviLabel(Styles.HintText).Nl();
        }

        /// <summary>Shows one page: as a window that can be dragged, or at any scale but 1 over the whole screen.</summary>
        public class Window(float upscale = 1)
        {
            /// <summary>How much of the screen a page may cover. Its host's own buttons stay free below it.</summary>
            private const float ScreenShare = 0.9f;
            private const float LeastHeight = 160;

            public float Upscale = upscale;

            private WindowFunction? _function;
            private Rect _windowRect = new(20, 50, 350 * upscale, 400 * upscale);
            private Vector2 _scrollPosition;

            protected bool UseWindow => Math.Abs(1 - Upscale) < 0.000001f * Math.Max(Math.Abs(Upscale), 1);

            public void Collapse() => _windowRect = new(20, 50, 250, 350);

            public void Render(ITAVI p) => Render(p, GetNameForInspector(p));

            public void Render(ITAVI p, string windowName) => Render(p, p.Inspect, windowName);

            /// <summary>For a host's <see cref="Behaviour.OnGui"/>. Whatever the page throws ends in the log.</summary>
            public void Render(ITAVI target, WindowFunction doWindow, string c_windowName)
            {
                TaviEditorOnly.ResetInspectionTarget(target);
                _function = doWindow;
                if (!UseWindow)
                {
                    DrawGuarded();
                    return;
                }

                var corner = Vector2.Max(Vector2.Min(_windowRect.Min, Resolution - new Vector2(10)), Vector2.Zero);

                // Dragged down, it gets shorter, so that the end of its page can still be reached.
                var height = Math.Max(Height * ScreenShare + 20 - corner.Y, LeastHeight);
                var limit = new GuiLimit(360 * Upscale, Math.Min(height, Height * ScreenShare - 30), Expands: true);
                _windowRect = Gui.Window(this, _windowRect with { X = corner.X, Y = corner.Y }, DrawGuarded, c_windowName, limit);
            }

            private void DrawGuarded()
            {
                PaintingGameViewUI = true;
                TaviEditorOnly.StartObject();
                try
                {
                    if (UseWindow)
                        DrawInWindow();
                    else
                        DrawOverScreen();
                }
                catch (Exception e)
                {
                    if (!IsExitGUIException(e))
                        Log.Exception(e, "drawing a developer page");
                }
                finally
                {
                    TaviEditorOnly.EndObject();
                    PaintingGameViewUI = false;
                }
            }

            private void DrawInWindow()
            {
                // Before the page, so that a window whose page fails can still be moved.
                Gui.DragWindow(new(0, 0, 3000, 40 * Upscale));
                MouseOverUI = _windowRect.Contains(Gui.Pointer);
                DrawPage();
            }

            private void DrawOverScreen()
            {
                Gui.Scale = Upscale;
                Gui.BeginArea(new(40 / Upscale, 20 / Upscale, Width / Upscale, Height / Upscale));
                MouseOverUI = true;
                DrawPage();
                Gui.EndArea();
                Gui.Scale = 1;
            }

            private void DrawPage()
            {
                var room = Resolution * ScreenShare / Upscale;
                _scrollPosition = Gui.BeginScroll(_scrollPosition, new(room.X, room.Y));
                if (!FullWindow.ShowingPopup())
                    _function?.Invoke();
                WriteTooltipLine();
                UnIndent();
                Gui.EndScroll();
            }
        }

        private sealed class ViewState
        {
            public readonly Gate.Frame _interactionFrame = new();
            public LatestInteractionEvent _latestEvent;
            public long _mouseOverUi = -1;
            public string? _tooltip;
            public int _tooltipDelay;
        }
    }
}
