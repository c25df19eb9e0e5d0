/*
 * Opens small XML views on a Stage and checks how components get their fields from the template:
 * by name, by attribute, by a wire path, or not at all. The components at the top are the
 * subjects; they record what they saw on waking, so a test can tell whether filling came first.
 * Stage.Heard gathers the reported messages, and a test reads it either as empty or for expected
 * wording. Stage is disposed with using, so a test leaves no world behind for the next.
 */
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Typography;
using Tovlin.Engine.Views;
using Tovlin.Engine.Widgets;

namespace Tovlin.Engine.Tests.Views;

#pragma warning disable CS8618, CS0649 // The template fills these fields.

public enum Layer
{
    /// <summary>
    /// The default of the enum, so an unfilled field would read Window and the check for OverTopBar
    /// proves that "over-top-bar" was really parsed.
    /// </summary>
    Window,
    OverTopBar,
}

public class ShopView : Behaviour
{
    public Label Title;
    public RowCell[] Rows;
    public List<Image> Stars;
    /// <summary>
    /// No node carries this name. Because the type is nullable, the field stays null without a
    /// message, unlike the required fields of RowCell.
    /// </summary>
    public SceneObject? Nothing;
    public Placement GoalPlace;
    /// <summary>
    /// Found as "CloseButton": the underscore and the case of the first letter do not count in the
    /// match.
    /// </summary>
    public Button _closeButton;
    /// <summary>
    /// An interface rather than a component type; the Label named Measured fills it.
    /// </summary>
    public IMeasured Measured;
    public Layer CanvasType;
    public float Speed = 1;

    /// <summary>
    /// Private, so the mark is what asks for filling; the Content property lets the test read the
    /// result.
    /// </summary>
    [Wired]
    private Group content;

    [NotWired]
    public Label? Hovered;

    public Group Content => content;

    public string Order { get; private set; } = "";

    /// <summary>
    /// Reads Title and the first row's Title, so waking before the fields are filled would throw
    /// here. Appending instead of assigning makes a second wake visible as a repeated text.
    /// </summary>
    protected override void OnWake() => Order += $"{Title.Text} {Rows.Length} {Rows[0].Title.Text};";
}

/// <summary>
/// Its required fields and its throwing setter provoke messages. Other has a value of its own and
/// is therefore not reported as missing, while Coin and Key are.
/// </summary>
public class FussyView : Behaviour
{
    public Sprite Coin;
    public string Key;
    public string Other = "own";
    public int Steps;

    public string Mood
    {
        get => "";
        set => throw new InvalidOperationException($"no {value} today");
    }
}

public class RowCell : Behaviour
{
    public Label Title;
    public Button Button;
    public float Height;

    public bool WokeWhole { get; private set; }

    /// <summary>
    /// Noted at the moment of waking, because by the time a test looks, a title or parent that came
    /// too late would seem to have been there all along.
    /// </summary>
    protected override void OnWake() => WokeWhole = Title.Exists() && Title.Object.Parent.Exists() && Object.IsInside(World.Root);
}

[FindsAnywhere]
public class WholePage : Behaviour
{
    public Button Button;
    public RowCell Row;
}

#pragma warning restore CS8618, CS0649

public class WiringTests
{
    [Fact]
    public void A_class_that_finds_anywhere_also_finds_parts_of_inner_components()
    {
        using var stage = new Stage();
        var view = stage.Open("""
            <view component="WholePage"><node name="Row" component="RowCell"><label name="Title"/><button name="Button"/></node></view>
            """);
        var page = view.Get<WholePage>()!;
        // The one button lies below Row and belongs to the RowCell, yet the page gets the same
        // instance.
        Assert.Same(page.Row.Button, page.Button);
        Assert.Empty(stage.Heard);
    }

    private const string Shop = """
        <view component="ShopView" canvas-type="over-top-bar" speed="2.5">
          <group name="Content" fill="both">
            <label name="Title" text="Shop"/>
            <button name="CloseButton"/>
            <row name="Stars"><image/><image/><image/></row>
            <node name="Deep"><node name="Hovered"/><node name="goal-place"/></node>
            <label name="Measured"/>
          </group>
          <button name="Rows" component="RowCell" height="204" anchor="top"><label name="Title" text="first"/></button>
          <template>
            <button name="Rows" component="RowCell" height="100"><label name="Title" text="second"/></button>
          </template>
        </view>
        """;

    [Fact]
    public void Fields_are_filled_by_name_before_anything_wakes()
    {
        using var stage = new Stage();
        var shop = stage.Open(Shop).Get<ShopView>()!;

        Assert.Empty(stage.Heard);
        // Two rows are counted because the one inside the template element is listed too, though
        // it is inactive.
        Assert.Equal("Shop 2 first;", shop.Order);
        Assert.Equal("Shop", shop.Title.Text);
        Assert.Equal(["first", "second"], shop.Rows.Select(r => r.Title.Text));
        Assert.Equal(3, shop.Stars.Count);
        Assert.Equal("goal-place", shop.Object.Find("Deep")!.Children.Single(c => c.Placement == shop.GoalPlace).Name);
        Assert.Equal("CloseButton", shop._closeButton.Object.Name);
        Assert.Equal("Measured", ((Label)shop.Measured).Object.Name);
        Assert.Equal("Content", shop.Content.Object.Name);
        Assert.Null(shop.Nothing);
        Assert.Null(shop.Hovered);
        Assert.Equal((Layer.OverTopBar, 2.5f), (shop.CanvasType, shop.Speed));

        // The cell's own button is on its own object; its height is a value and a size.
        Assert.Same(shop.Rows[0].Object, shop.Rows[0].Button.Object);
        // One attribute serves twice: height="204" fills the cell's Height field and sizes its
        // placement.
        Assert.Equal((204, 204), (shop.Rows[0].Height, shop.Rows[0].Placement.Height));
        Assert.True(shop.Rows[0].WokeWhole);
        // The row in the template never woke, so it stays a pattern for copies.
        Assert.False(shop.Rows[1].Object.IsActive || shop.Rows[1].WokeWhole);
    }

    [Fact]
    public void A_copy_of_a_copy_is_complete_and_awake_and_as_the_template_defines_it()
    {
        using var stage = new Stage();
        var shop = stage.Open(Shop).Get<ShopView>()!;
        // Changes the pattern after loading. The copies must still say "second", so they follow
        // the template's definition and not the present state of the object.
        shop.Rows[1].Title.Text = "changed";

        var copy = stage.World.Views.Copy(shop.Rows[1], shop.Object);
        var second = stage.World.Views.Copy(copy, shop.Object);

        Assert.Equal("second", second.Title.Text);
        Assert.True(second.WokeWhole);
        // The copy's field must point to the label below itself, not to that of the object it was
        // copied from.
        Assert.Same(second.Object, second.Title.Object.Parent);
        Assert.Same(shop.Object, second.Object.Parent);
    }

    [Theory]
    [InlineData("""<view component="RowCell"><button name="Button"/></view>""", "Sample.xml:1: RowCell needs a Label named Title")]
    [InlineData(
        """<view component="RowCell"><button name="Button"/><image name="Title"/></view>""",
        "RowCell needs a Label named Title; Title in line 1 has only")]
    [InlineData(
        """<view component="RowCell"><button name="Button"/><label name="Titel"/></view>""",
        "RowCell needs a Label named Title; did you mean \"Titel\"?")]
    public void A_missing_required_part_is_reported_and_a_mark_replaces_the_view(string template, string expected)
    {
        using var stage = new Stage();
        var view = stage.Open(template);
        // Assert.Single also proves that one fault gives one message, and hands that message on
        // for the comparison.
        Assert.Contains(expected, Assert.Single(stage.Heard));
        Assert.NotNull(view.Get<BrokenView>());
        Assert.Null(view.Get<RowCell>());
    }

    [Fact]
    public void Fields_can_be_filled_by_a_path_instead_of_a_name()
    {
        using var stage = new Stage();
        // The label named Title under Right is a decoy: a match by name would take it, the path
        // leads to Caption. The dot stands for the component's own object.
        var view = stage.Open("""
            <view component="RowCell Button" wire="Title:Left/Caption; Button:.">
              <node name="Right"><label name="Title"/><button name="Button"/></node>
              <node name="Left"><label name="Caption" text="this one"/></node>
            </view>
            """);
        Assert.Empty(stage.Heard);
        Assert.Equal("this one", view.Get<RowCell>()!.Title.Text);
        Assert.Same(view, view.Get<RowCell>()!.Button.Object);

        stage.Open("""<view component="RowCell" wire="Title:Nowhere; Titel:X"><label name="Title"/><button name="Button"/></view>""");
        // Heard was empty before this second view, so index 0 is its first message, about the
        // path; the last one is about the misspelt field.
        Assert.Contains("there is no Label at \"Nowhere\" below Sample", stage.Heard[0]);
        Assert.Contains("has a field \"Titel\"", stage.Heard[^1]);
    }

    [Fact]
    public void Missing_required_values_are_reported_and_a_failing_component_does_not_stop_the_view()
    {
        using var stage = new Stage();
        var view = stage.Open("""<view component="FussyView" mood="joy" steps="1e30"><label text="fine"/></view>""");
        Assert.NotNull(view.Get<FussyView>());
        Assert.Equal("fine", view.GetInChildren<Label>()!.Text);
        // Four messages: the throwing mood, the two missing values, and one at index 1 that is not
        // compared. The value 1e30 lies far beyond the range of the int Steps.
        Assert.Equal(4, stage.Heard.Count);
        Assert.Contains("the component failed: no joy today", stage.Heard[0]);
        Assert.Contains("FussyView needs coin=\"...\"", stage.Heard[2]);
        Assert.Contains("FussyView needs key=\"...\"", stage.Heard[3]);
    }

    [Fact]
    public void The_text_on_a_button_is_not_taken_for_another_label()
    {
        using var stage = new Stage();
        var cell = stage.Open("""
            <view component="RowCell">
              <node><button name="Button" text="on the button"/></node>
              <node><node><label name="Title" text="right"/></node></node>
            </view>
            """);
        // The button with its text comes first and lies less deep than Title, so neither order nor
        // depth may decide.
        Assert.Equal("right", cell.Get<RowCell>()!.Title.Text);
        Assert.Empty(stage.Heard);
    }
}
