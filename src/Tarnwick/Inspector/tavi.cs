using System.Diagnostics.CodeAnalysis;

namespace Tarnwick.Inspector;

public enum TaviPaintingMode
{
    EditorInspector = 0,
    PlayAreaGui = 1,
}

/// <summary>
/// The toolkit for developer pages. A page calls its widgets again in every pass, row by row. This part contains the rows, the colours and
/// the focus. The manual in the folder Examples explains how to write a page.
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

    /// <summary>The width of a field's label, if none is set, as a share of the screen's width.</summary>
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

    /// <summary>Has no effect in the game. Only an authoring tool uses it.</summary>
    public static string FocusedText
    {
        set { }
    }

    /// <summary>The indentation of rows; always 0 in the game's window.</summary>
    public static int IndentLevel
    {
        get => 0;
        set { }
    }

    internal static State Own => World.Current.Slot<State>();

    internal static Gui Gui => World.Current.Gui;

    /// <summary>The controls. If no row is open, one is started.</summary>
    internal static Gui InRow
    {
        get
        {
            CheckLine();
            return Gui;
        }
    }

    public static int RemainingLength(int otherElements) => (PaintingGameViewUI ? PLAYTIME_GUI_WIDTH : GameView.Width) - otherElements;

    /// <summary>Starts a row if none is open.</summary>
    public static void CheckLine()
    {
        if (Own._horizontalStarted)
            return;
        Gui.BeginRow();
        Own._horizontalStarted = true;
    }

    /// <summary>Ends the open row. Does nothing if there is none.</summary>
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

    /// <summary>Tints everything that follows in this pass. The tint isn't reset automatically.</summary>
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

    /// <summary>Removes all background colours that were set and restores the original one.</summary>
    public static void RestoreBGColor()
    {
        if (BgColorReplaced)
            Gui.BackgroundColor = Own._previousBgColors[0];
        Own._previousBgColors.Clear();
    }

    public static void NameNextForFocus(string name) => Gui.NameNextField(name);

    public static void UnFocus() => FocusedName = "_";

    public static bool IsNullOrDestroyed_Obj([NotNullWhen(false)] object? obj) => TwEngine.IsNullOrDestroyed_Obj(obj);

    /// <summary>Does nothing: the game's window is drawn again in every frame anyway.</summary>
    public static void RepaintEditor()
    {
    }

    internal static int PartOfScreen(float fraction) => (int)MathF.Floor(GameView.Width * fraction);

    /// <summary>Locks an authoring tool's page to one object. The game's window has no such lock.</summary>
    public static class EditorViewTavi
    {
        public static void RefocusIfLocked(object? current, object? target)
        {
        }

        public static void Lock_UnlockClick(object? obj)
        {
        }
    }

    /// <summary>The state of the toolkit, separate for each game. The other parts of this class add their own fields.</summary>
    internal sealed partial class State
    {
        public readonly List<Color> _previousBgColors = [];
        public TaviPaintingMode currentMode;
        public bool _horizontalStarted;

        /// <summary>The number of foldouts and delayed number fields drawn so far on the current page.</summary>
        public int _elementIndex;
    }

    private sealed class Unindenter(int indent) : IDisposable
    {
        private readonly int _indent = indent;

        public void Dispose() => UnIndent(_indent);
    }
}
