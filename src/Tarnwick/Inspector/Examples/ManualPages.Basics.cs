/*
 * Draws the manual's introductory pages, from the purpose of the toolkit to labels, text, new
 * lines and change tracking. The classes derive from DocEntry, pass it a title and draw their text
 * in Inspect_About; Manual in Tavi_Documentation creates them and puts them in its list. Entries
 * that also describe functions fill Functions in an ordinary constructor, while the rest need only
 * a primary one. Sample code is shown as plain strings next to the live calls, and nothing ties
 * the two together, so a change to one has to be repeated in the other.
 */
namespace Tarnwick.Inspector.Examples;

internal sealed class OverviewEntry() : DocEntry("Overview")
{
    protected override void Inspect_About()
    {
        "This script is a Documentation & Example at the same time:".TaviLabel().Nl();
        // nameof keeps the shown name in step with the class if that is renamed.
        nameof(Tavi_Documentation).TaviLabel().Write_ForCopy(showCopyButton: true).Nl();
        "Override Inspector".TaviLabel(tavi.Styles.ListLabel).Nl();
        TwGeneral.F(
            "The following can be used for {0} and {1}. Material inspector override is different ({2}).",
            nameof(Behaviour), "configuration assets", "TAVI_Inspector_Material").TaviLabel().Nl();
        // ClassWithPage leaves the class body open, so Out closes it here before the second class
        // of the sample is written.
        ClassWithPage("Example").Out().UnIndent().AppendLine()
            .AppendLine("[TAVI_Inspector_Override(typeof(Example))]")
            .AppendLine("internal class ExampleDrawer : TAVI_Inspector_Override")
            .Append("{}").DrawExample();
        ("The toolkit wraps the layout of an editor and the engine's immediate mode. One and the same page is drawn in an editor's "
            + "inspector by the first, and in the game's window by the second." + tavi.EnvironmentNl).TaviLabel().WriteBig();
        "Player Inspector".TaviLabel(tavi.Styles.ListLabel).Nl();
        // Here the open class body is used: the window and OnGui go in as further members, and Out
        // comes last.
        ClassWithPage("ExampleComponent").AppendLine()
            .AppendLine("private readonly tavi.GameView.Window _window = new(upscale: 2.5f);")
            .AppendLine("protected override void OnGui() => _window.Render(this);")
            .Out().DrawExample();
    }

    /// <summary>
    /// Starts the sample class that both examples above share. In is called twice and Out once, so
    /// the builder comes back one level deep, inside the class body. The caller has to add one more
    /// Out, after any members of its own.
    /// </summary>
    private static CodeStringBuilder ClassWithPage(string name) => new CodeStringBuilder()
        .AppendLine($"public class {name} : Behaviour, ITAVI").In()
        .AppendLine("public void Inspect()").In()
        .AppendLine("//tavi Functions").Out();
}

internal sealed class InterfacesEntry() : DocEntry("Interfaces")
{
    protected override void Inspect_About()
    {
        Name<ITAVI>();
        "Interface that asks you to implement Inspect(). Interface is used by TAVI_Inspector_Override to override default inspector."
            .TaviLabel().WriteBig();
        Name<ITAVI_ListInspect>();
        TwGeneral.F(
            "A short, preferably one-line version of the inspector for the class. Automatically used by {0} function, "
            + "but can also be called manuall.", "Edit_List").TaviLabel().WriteBig();
        Name<IGotReadOnlyName>();
        Name<IGotName>();
        Name<IGotIndex>();
        Name<IGotCount>();
        Name<ITAVI_Handles>();
    }

    /// <summary>
    /// Takes the name from the type itself, so an interface that is renamed or removed shows up at
    /// compile time and not as stale text on the page.
    /// </summary>
    private static void Name<T>() =>
        TwGeneral.ToTaviStringType(typeof(T)).TaviLabel(tavi.Styles.BaldText).Write_ForCopy(writeAsEditField: true).Nl();
}

internal sealed class LabelEntry() : DocEntry("Tavi Label")
{
    /// <summary>
    /// A field and not a local, because Edit writes into it by ref and the page is drawn anew each
    /// time. A local would lose the typed text after every drawing.
    /// </summary>
    private string _testValue = "Editable Text";

    protected override void Inspect_About()
    {
        ("TaviLabel makes a label: a text with a width, a tooltip and a style. All three are optional. "
            + "Most other functions are called on such a label.").TaviLabel().WriteHint().Nl();
        "\"text\".TaviLabel(toolTip, width, style)".TaviLabel("tip", 310, tavi.Styles.BaldText).Nl();
        DrawExample(() => "label".TaviLabel().Write(), "\"label\".TaviLabel().Write();");
        DrawExample(() => "label".TaviLabel("tooltip").Edit(ref _testValue), "\"label\".TaviLabel(\"tooltip\").Edit(ref _testValue);");
        DrawExample(
            () => "label".TaviLabel("tooltip", 50, tavi.Styles.BaldText).Select(key: ref exampleKey, exampleDictionary),
            "\"label\".TaviLabel(toolTip: \"tooltip\", width: 50, style: tavi.Styles.BaldText).Select(ref exampleKey, exampleDictionary);");
    }
}

internal sealed class WriteEntry : DocEntry
{
    public WriteEntry()
        : base("Write", "write", "writeBig", "text", "label", "string", "draw") => Functions =
    [
        new("Write", ReturnType.TextToken, "Writes the provided text."),
        new("WriteBig", ReturnType.TextToken,
            "Writes the provided text but wraps it and extends the element size to fit all all of the text."),
    ];

    protected override void Inspect_About()
    {
        "Label Example 1".TaviLabel(120).Write();
        "Label Example 2".TaviLabel().Click().OnChanged(() => Log.Info("Click!"));
        // Without this break the third label would share a row with the first two, since elements
        // follow each other on one line until Nl.
        tavi.Nl();
        "Label Example 3".TaviLabel().Write();
        // A shortened form of the live calls above: it names a LogClick handler where the page
        // itself uses a lambda.
        new CodeStringBuilder()
            .AppendLine("\"Label Example 1\".TaviLabel(120).Write();")
            .AppendLine("\"Example 2\".TaviLabel().Click().OnChanged(LogClick);")
            .AppendLine("tavi.Nl();")
            .AppendLine("\"Label Example 3\".TaviLabel().Write();").DrawExample();
        tavi.Line();
        "Label Example 2".TaviLabel("description text", 90, tavi.Styles.BaldText).Write().Nl();
        new CodeStringBuilder()
            .AppendLine("\"2\".TaviLabel(\"tip\", 90, Styles.BaldText).Write().Nl();").DrawExample();
        tavi.Line();
        "Handling Long Text".TaviLabel(tavi.Styles.HeaderText).Nl();
        // The single argument fills {0} three times, so the text has three lines and ends with a
        // line break. WriteBig below gets a text of the same shape, which lets the reader compare
        // how the two calls treat it.
        TwGeneral.F("Line 1 write {0}Line 2 write {0}Line 3 write {0}", tavi.EnvironmentNl).TaviLabel().Write().Nl();
        "WriteBig".TaviLabel(tavi.Styles.BaldText).Nl();
        TwGeneral.F("Line 1 writeBig {0}Line 2 writeBig {0}Line 3 writeBig {0}", tavi.EnvironmentNl).TaviLabel().WriteBig();
    }
}

internal sealed class NewLineEntry : DocEntry
{
    public NewLineEntry()
        : base("New Line") => Functions =
        [new("Nl", ReturnType.SameReturnType, "Makes sure that the next elements is drawn from a new line.", ExtendsTaviLabel: false)];

    protected override void Inspect_About() => TwGeneral.F(
        "nl() is short for New Line. By default all the elements are placed in a single line.{0} "
        + "Use nl() to make following elements drawn from a new line. {0}", tavi.EnvironmentNl).TaviLabel().WriteHint().Nl();
}

internal sealed class ChangesEntry : DocEntry
{
    /// <summary>
    /// The tracker is read as a bool at the moment of the test. It has to be started before the
    /// controls it watches and tested after them, as Tavi_ExampleNested.Inspect does.
    /// </summary>
    public ChangesEntry()
        : base("Changes") => Functions =
    [
        new("ChangeTrackStart", ReturnType.ChangesTracker,
            "Creates a tracker that can be cast to bool with value True if any changes were made since it's creation.", false),
    ];

    protected override void Inspect_About() => TwGeneral.F(" . {0}  {0}", tavi.EnvironmentNl).TaviLabel().WriteBig();
}

internal sealed class NestedInspectEntry() : DocEntry("Nested Inspect")
{
    /// <summary>
    /// Tavi_ExampleComponent.InspectNested is a live use of the call described here.
    /// </summary>
    protected override void Inspect_About() =>
        ("When one object draws another, call Nested_Inspect instead of its Inspect. "
            + "That marks the inner object as changed, if it is one that has to be saved.").TaviLabel().WriteBig();
}

internal sealed class CollectionEntry() : DocEntry("Collection")
{
    protected override void Inspect_About() => "edit_List, edit_Dictionary".TaviLabel().Nl();
}

internal sealed class ReturnTypesEntry() : DocEntry("Return Types")
{
    protected override void Inspect_About() => "edit_List, edit_Dictionary".TaviLabel().Nl();
}
