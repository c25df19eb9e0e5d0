using System.Numerics;

namespace Tarnwick.Inspector;

public static partial class tavi
{
    /// <summary>The screen size, the last interaction, and the window that shows developer pages in the game.</summary>
    public static class GameView
    {
        private const int TooltipPasses = 50;

        public delegate void WindowFunction();

        /// <summary>Whether the pointer is over a developer page. Stays true for one more frame.</summary>
        public static bool MouseOverUI
        {
            get => Shared._mouseOverUi >= Time.Frame - 1;
            set => Shared._mouseOverUi = value ? Time.Frame : Shared._mouseOverUi;
        }

        /// <summary>The last interaction of the user in this frame.</summary>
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

        /// <summary>Does nothing in the game. Only an authoring tool shows notifications.</summary>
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
            shared._tooltip.TaviLabel().WriteHint();
        }

        /// <summary>Shows a page in a window that can be dragged. With a scale other than 1, the page fills the whole screen.</summary>
        public class Window(float upscale = 1)
        {
            /// <summary>The share of the screen's height that a page may cover. The buttons below it stay free.</summary>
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

            /// <summary>Draws the page. To be called in <see cref="Behaviour.OnGui"/>. Errors of the page are logged.</summary>
            public void Render(ITAVI target, WindowFunction doWindow, string c_windowName)
            {
                TaviEditorOnly.ResetInspectionTarget(target);
                _function = doWindow;
                if (!UseWindow)
                {
                    DrawAndLogErrors();
                    return;
                }

                var corner = Vector2.Max(Vector2.Min(_windowRect.Min, Resolution - new Vector2(10)), Vector2.Zero);

                // The lower the window is, the shorter it gets, so that the end of its page can still be reached.
                var height = Math.Max(Height * ScreenShare + 20 - corner.Y, LeastHeight);
                var limit = new GuiLimit(360 * Upscale, Math.Min(height, Height * ScreenShare - 30), Expands: true);
                _windowRect = Gui.Window(this, _windowRect with { X = corner.X, Y = corner.Y }, DrawAndLogErrors, c_windowName, limit);
            }

            private void DrawAndLogErrors()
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
                // This comes before the page, so that the window can still be moved if the page fails.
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
