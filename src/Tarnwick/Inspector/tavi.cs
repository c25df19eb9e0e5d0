using System.Diagnostics.CodeAnalysis;

namespace Tarnwick.Inspector;

public enum TaviPaintingMode
{
    EditorInspector = 0,
    PlayAreaGui = 1,
}

/// <summary>
/// The toolkit in which developer pages draw themselves: a page calls its widgets again in every pass, row by row.
/// This part has the rows, the colours and the focus; README.md beside it shows how a page is written.
/// </summary>
public static partial class tavi
{
    public const int PLAYTIME_GUI_WIDTH = 400;
    public const int defaultButtonSize = 26;
    public const int ADD_SUBTRACT_BUTTON_SIZE = 20;
    public const int DefaultToggleIconSize = 34;
    public const int TEXT_LINE_HEIGHT = 17;
    public const int maxStringSize = 1000;
    public const string NEW_ELEMENT = "new_element";

    /// <summary>How much of the screen's width the label of a field takes when it has no width of its own.</summary>
    private const float FieldLabelShare = 0.33f;

    public static readonly Color AttentionColor = new(1, 0.7f, 0.7f);
    public static readonly Color PreviousInspectedColor = new(0.3f, 0.7f, 0.3f);

    public static bool PaintingGameViewUI
    {
        get => Own.currentMode == TaviPaintingMode.PlayAreaGui;
        set => Own.currentMode = value ? TaviPaintingMode.PlayAreaGui : TaviPaintingMode.EditorInspector;
    }

    public static int letterSizeInPixels => PaintingGameViewUI ? 10 : 9;

    public static string EnvironmentNl => Environment.NewLine;

    public static bool BgColorReplaced => Own._previousBgColors.Count > 0;

    public static string FocusedName { get => Gui.FocusedName; set => Gui.FocusedName = value; }

    /// <summary>Only an authoring tool would act on it.</summary>
    public static string FocusedText
    {
        set { }
    }

    /// <summary>The game's window doesn't indent.</summary>
    public static int IndentLevel
    {
        get => 0;
        set { }
    }

    internal static State Own => World.Current.Slot<State>();

    internal static Gui Gui => World.Current.Gui;

    /// <summary>The controls, with a row open for them.</summary>
    internal static Gui InRow
    {
        get
        {
            CheckLine();
            return Gui;
        }
    }

    public static int RemainingLength(int otherElements) => (PaintingGameViewUI ? PLAYTIME_GUI_WIDTH : GameView.Width) - otherElements;

    /// <summary>Opens a row when none is open.</summary>
    public static void CheckLine()
    {
        if (Own._horizontalStarted)
            return;
        Gui.BeginRow();
        Own._horizontalStarted = true;
    }

    /// <summary>Ends the open row. Without one it draws nothing, not even an empty line.</summary>
    public static void Nl()
    {
        if (!Own._horizontalStarted)
            return;
        Own._horizontalStarted = false;
        Gui.EndRow();
    }

    public static void space() => InRow.Space(10);

    public static void Line() => Line(PaintingGameViewUI ? Color.White : Color.Black);

    public static void Line(Color col)
    {
        Nl();
        var tint = Gui.Tint;
        Gui.Tint = col;
        Gui.Box(Styles.HorizontalLine.Current, PaintingGameViewUI ? Utils.GuiMaxWidthOption : default);
        Gui.Tint = tint;
    }

    public static IDisposable Indent(int width = 1) => new Unindenter(width);

    public static void UnIndent(int width = 1)
    {
    }

    /// <summary>Tints all that follows in this pass; nothing puts it back.</summary>
    public static void SetGUIColor(Color col) => Gui.Tint = col;

    public static Icon GUIColor(this Icon icn, Color col)
    {
        SetGUIColor(col);
        return icn;
    }

    public static void SetBgColor(Color col)
    {
        Own._previousBgColors.Add(Gui.BackgroundColor);
        Gui.BackgroundColor = col;
    }

    public static void SetPreviousBgColor()
    {
        if (BgColorReplaced)
            Gui.BackgroundColor = TwGeneral.RemoveLast(Own._previousBgColors);
    }

    public static IDisposable SetBgColorDisposable(Color col)
    {
        SetBgColor(col);
        return TwGeneral.DisposableAction(SetPreviousBgColor);
    }

    /// <summary>Goes back to the colour from before all that were set.</summary>
    public static void RestoreBGColor()
    {
        if (BgColorReplaced)
            Gui.BackgroundColor = Own._previousBgColors[0];
        Own._previousBgColors.Clear();
    }

    public static void NameNextForFocus(string name) => Gui.NameNextField(name);

    public static void UnFocus() => FocusedName = "_";

    public static bool IsNullOrDestroyed_Obj([NotNullWhen(false)] object? obj) => TwEngine.IsNullOrDestroyed_Obj(obj);

    /// <summary>The game's window is drawn anew in every frame anyway.</summary>
    public static void RepaintEditor()
    {
    }

    internal static int PartOfScreen(float fraction) => (int)MathF.Floor(GameView.Width * fraction);

    /// <summary>Keeps an authoring tool's page on one object. The game's window has no such lock.</summary>
    public static class EditorViewTavi
    {
        public static void RefocusIfLocked(object? current, object? target)
        {
        }

        public static void Lock_UnlockClick(object? obj)
        {
        }
    }

    /// <summary>What the toolkit remembers, once for each game. The other parts add their own.</summary>
    internal sealed partial class State
    {
        public readonly List<Color> _previousBgColors = [];
        public TaviPaintingMode currentMode;
        public bool _horizontalStarted;

        /// <summary>Counts the fold-outs and delayed number fields of the page that is being drawn.</summary>
        public int _elementIndex;
    }

    private sealed class Unindenter(int indent) : IDisposable
    {
        private readonly int _indent = indent;

        public void Dispose() => UnIndent(_indent);
    }
}
