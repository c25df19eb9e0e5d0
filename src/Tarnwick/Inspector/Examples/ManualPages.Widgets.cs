/*
 * Draws the manual's pages on controls that take input or show pictures: editing, clicking,
 * entering, selecting and drawing. The constructors fill Functions with names, return types,
 * descriptions and, where needed, parameters, and Inspect_About draws a text or working samples.
 * The samples change real state: EnterEntry remembers the open element in its own fields, and
 * SelectEntry edits exampleIndex and exampleKey. That state has to outlive a single drawing, so
 * the entries must be kept between drawings, as Manual does.
 */
namespace Tarnwick.Inspector.Examples;

internal sealed class EditEntry : DocEntry
{
    /// <summary>
    /// Static because the arguments of a base constructor can't read instance fields. The names go
    /// to the base class as further words and also into the sentence in Inspect_About, so a type
    /// added here reaches both.
    /// </summary>
    private static readonly string[] Types =
        ["double", "float", "long", "int", "string", "Vector2", "Vector3", "Vector4", "Quaternion", "Color", "Color32", "Rect"];

    /// <summary>
    /// Shared by several functions below. The first of them changes the name through a with
    /// expression, which makes a copy, so the others still show "ref value".
    /// </summary>
    private static readonly Parameter Value = new("ref value", "A value to edit");

    public EditEntry()
        : base("Edit", ["enum", "bool", .. Types]) => Functions =
    [
        new("Edit", ReturnType.Changes, "Allows to edit value with a slider to interpolate between min & max value, inclusively.", true,
            Value with { Name = "ref int value" },
            new("minInclusive", "A minimum value", Optional: true),
            new("maxInclusive", "A maximum value.", Optional: true)),
        new("EditDelayed", ReturnType.Changes,
            "Changes to this field aren't registered  until user presses Enter or unfocuses from the field. "
            + "Useful for when you don't want to react to change until it is finalized.", true,
            Value, new("min", "A minimum value", Optional: true), new("max", "A maximum value.", Optional: true)),
        new("Toggle", ReturnType.Changes, "A field for boolean value type", true, Value),
        new("Edit_Enum", ReturnType.Changes, "A field for enum value type", true, Value),
        new("Edit_01", ReturnType.Changes, "Edit within range", true, Value),
    ];

    /// <summary>
    /// Join puts a line break between the sentences and none after the last, so a further sentence
    /// only needs a further argument.
    /// </summary>
    protected override void Inspect_About() => string.Join(
        tavi.EnvironmentNl,
        $"Edit takes {string.Join(", ", Types)}.",
        "Booleans have Toggle, enumerations have Edit_Enum.",
        "For lists, arrays and dictionaries see Collection.").TaviLabel().WriteHint().Nl();
}

internal sealed class ClickEntry : DocEntry
{
    public ClickEntry()
        : base("Click", "Click", "Function", "Action") => Functions =
    [
        new("Click", ReturnType.Click, "Creates a button with a text. Returns True if button was clicked."),
        new("ClickConfirm", ReturnType.Click, "Creates a button with a pext. Asks for confirmation before returning True.", true,
            new Parameter(
                "confirmationTag",
                "A unique tag for the button. It should be consistent for the same button and not duplicated between buttons."),
            new("toolTip",
                "A tooltip to provide more information. Will be displayed after button is clicked but not yet confirmed.", true)),
        new("ClickLabel", ReturnType.Click,
            "Creates a button that looks like a text with special formating. Will use tavi.Style if provided with TaviLabel."),
        new("ClickUnFocus", ReturnType.Click,
            "After click unfocuses any UI element. Use this when UI or editable data is expected to change after the click. "
            + "For example, a Reset buton that sets default values on all the fields."),
    ];

    protected override void Inspect_About()
    {
        // Click both draws the button and reports the click, so it has to be called in every
        // drawing. A condition placed before it with && would hide the button whenever it was
        // false.
        if ("Button".TaviLabel().Click())
            Log.Info("Clicking");
        new CodeStringBuilder()
            .AppendLine("if (\"Button\".TaviLabel().Click())")
            .In()
            .AppendLine("Log.Info(\"Clicking\");")
            .Out()
            .DrawExample();
        tavi.Nl();
    }
}

internal sealed class EnterEntry : DocEntry
{
    /// <summary>
    /// The two live menus and the sample code all run through these letters, so a fourth letter
    /// would add a row to each menu and a line to the sample.
    /// </summary>
    private const string Letters = "ABC";

    /// <summary>
    /// Keeps the open element of the second menu from one drawing to the next.
    /// </summary>
    private readonly tavi.EnterExitContext _enteredIndex = new();
    /// <summary>
    /// The index of the open foldout, -1 for none. The letters are numbered from 0, so a start
    /// value of 0 would show Element A open at once.
    /// </summary>
    private int _foldedOutIndex = -1;

    public EnterEntry()
        : base("Enter", "context", "entered", "exited", "folded", "hide", "isEntered", "menu", "sections") => Functions =
    [
        new("IsEntered", ReturnType.State,
            "A button & A clickable text. Element is hiddent if another element from this context is entered/foldedOut and returns False.",
            true,
            new Parameter(
                "bool showLabelIfTrue",
                "If element is entered, it's label will be hidden. Useful when entered data group also writes a title.", Optional: true)),
    ];

    protected override void Inspect_About()
    {
        TwGeneral.F(
            "{0} helps to create a menu. Replaces traditional FoldOut. "
            + "Create context where Enter/Exit elements will be mutually exclusive.",
            nameof(tavi.EnterExitContext)).TaviLabel().WriteBig();
        "Using Foldouts".TaviLabel(tavi.Styles.ListLabel).Nl();
        // The rows share one index, so at most one is open: with B open the field holds 1, and
        // opening C writes 2, which closes B. The loop variables are new in each pass, so the
        // lambda keeps the letter of its own row.
        foreach (var (index, letter) in Letters.Index())
            $"Element {letter}".TaviLabel().IsFoldout(ref _foldedOutIndex, index).Nl().If_Entered(() => WriteStuff(letter));

        "Using Enter".TaviLabel(tavi.Styles.ListLabel).Nl();
        // IsEntered gets no index, unlike IsFoldout above, and relies on the context started here.
        // The using block ends it before the sample code is drawn, so nothing after the loop
        // belongs to this menu.
        using (_enteredIndex.StartContext())
        {
            foreach (var letter in Letters)
                $"Element {letter}".TaviLabel().IsEntered().Nl().If_Entered(() => WriteStuff(letter));
        }

        // Only the type name follows a rename, through nameof. The field name and the calls in the
        // sample are typed by hand.
        var code = new CodeStringBuilder()
            .AppendLine($" private readonly tavi.{nameof(tavi.EnterExitContext)} _enteredIndex = new();").AppendLine()
            .AppendLine("// Inspect(): ").AppendLine()
            .AppendLine("using (_enteredIndex.StartContext())").In();
        // Adds one line per letter, three for "ABC", inside the block that In opened. The Out
        // after the loop closes that block, so it must not move into the loop.
        foreach (var letter in Letters)
            code.AppendLine($"\"{letter}\".TaviLabel().IsEntered().Nl().If_Entered(() => WriteStuff('{letter}'));");
        code.Out().DrawExample();
    }

    private static void WriteStuff(char letter)
    {
        // The indentation lasts until the method returns and is then disposed, which puts the next
        // element's label back at the old level.
        using var indented = tavi.Indent();
        TwGeneral.F("Some stuff {0}", letter).TaviLabel().Nl();
    }
}

internal sealed class SelectEntry : DocEntry
{
    /// <summary>
    /// Describes the last parameter of both functions below, so its wording is changed in one
    /// place.
    /// </summary>
    private static readonly Parameter Collection = new(" List<T> collection", "The collection to select value from.");

    public SelectEntry()
        : base("Select") => Functions =
    [
        new("Select", ReturnType.Changes, "Allow to select an element from a collection of elements.", true,
            new Parameter("ref T value", "The value to change."), Collection),
        new("Select_Index", ReturnType.Changes, "Allow to change index of an element the reflects an element from the collection.", true,
            new Parameter("ref int value", "The index to change."), Collection),
    ];

    /// <summary>
    /// The number field and the list below it change the same exampleIndex, so either control shows
    /// what was chosen in the other. The two controls for exampleKey work in the same way.
    /// </summary>
    protected override void Inspect_About()
    {
        "Index".TaviLabel(50).Edit(ref exampleIndex).Nl();
        "Select Index".TaviLabel(90).Select_Index(ref exampleIndex, exampleList).Nl();
        "Key".TaviLabel(50).Edit(ref exampleKey).Nl();
        "Select Key from Dictionary".TaviLabel(170).Select(key: ref exampleKey, exampleDictionary).Nl();
    }
}

internal sealed class DrawEntry : DocEntry
{
    /// <summary>
    /// Draw is listed twice because it has two overloads, one for a sprite and one for an icon.
    /// Both entries pass false, as the function is called on the picture itself and not on a label.
    /// </summary>
    public DrawEntry()
        : base("Draw", "texture", "sprite", "icon") => Functions =
    [
        new("Draw", ReturnType.Changes, "Draws a sprite.", false,
            new Parameter("this Sprite sprite", "A sprite to raw"),
            new("alphaBlend", "if True, alpha channel will be displayed as transparency", Optional: true)),
        new("Draw", ReturnType.Changes, "Draws an icon.", false, new Parameter("this icon taviIcon", "An icon enum to draw")),
    ];

    protected override void Inspect_About() =>
        "Draw fucntion allows to display textures, sprites and some tavi icons".TaviLabel().WriteBig().Nl();
}
