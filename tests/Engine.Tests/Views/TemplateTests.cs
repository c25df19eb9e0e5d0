/*
 * Checks how XML templates and theme.json become objects of a world, and how mistakes in them are
 * reported. Each test makes a Stage, writes files into its folder and opens views by Open or
 * World.Views. It then looks at the objects or at Heard, which collects the log. Stage.Write moves
 * the date of a rewritten file forward, and tests that change a file between two openings rely on
 * this.
 */
using System.Numerics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Typography;
using Tovlin.Engine.Views;
using Tovlin.Engine.Widgets;

namespace Tovlin.Engine.Tests.Views;

public class TemplateTests
{
    /// <summary>
    /// Several tests replace 64 by 70 to change the title size, so 64 must not occur anywhere else
    /// in this text. The misspelt names in the cases below are close to names in here.
    /// </summary>
    private const string Theme = """
        {
          "colors": { "ink": "#102030" },
          "texts": { "title": { "size": 64, "color": "ink" } },
          "panels": { "card": { "faceTop": "#FFFFFF", "corner": 36 }, "card-done": { "like": "card", "lip": 5 } },
          "buttons": { "primary": { "panel": "card", "text": "title" } }
        }
        """;

    [Theory]
    [InlineData("""<panel style="crad"/>""", "no panel style \"crad\" in theme.json; did you mean \"card\"?")]
    [InlineData("""<label style="title" color="#FF0000"/>""", "colours have names here; give this one a name in theme.json")]
    [InlineData("""<label colour="ink"/>""", "nothing here takes colour; did you mean \"color\"?")]
    [InlineData("""<label align="middle"/>""", "\"middle\" is no TextAlign; there are TopLeft")]
    [InlineData("""<buton/>""", "there is no element buton; did you mean \"button\"?")]
    [InlineData("""<node component="ShopVeiw"/>""", "there is no component ShopVeiw; did you mean \"ShopView\"?")]
    [InlineData("""<row><label x="4"/></row>""", "x needs an anchor here; a row places its children by gap and padding")]
    [InlineData("""<node flex="1"/>""", "flex only works inside a row, column or grid")]
    [InlineData("""<node anchor="up"/>""", "anchor=\"up\" should be top, bottom, left, right, center")]
    [InlineData("""<node width="wide"/>""", "no measure \"wide\" in theme.json")]
    [InlineData("""<include view="Nobody"/>""", "there is no template views/Nobody.xml")]
    [InlineData("""<include view="Sample"/>""", "these includes go round in a circle")]
    [InlineData("""<label>Hello</label>""", "\"Hello\" stands alone; texts belong into an attribute")]
    [InlineData("""<label text="a & b"/>""", "this is not well-formed XML")]
    public void A_mistake_in_a_template_is_reported_with_its_place_and_a_hint(string element, string expected)
    {
        using var stage = new Stage();
        stage.Write("theme.json", Theme);
        // The element stands on the third line, which the expected place names. Sample is the name
        // that Open gives by default, so the case that includes Sample includes itself.
        stage.Open($"<view>\n  <label name=\"Other\" text=\"fine\"/>\n  {element}\n</view>");
        // One mistake gives exactly one message, and the correct label before it gives none.
        var line = Assert.Single(stage.Heard);
        Assert.StartsWith("views/Sample.xml:3: ", line);
        Assert.Contains(expected, line);
    }

    [Fact]
    public void A_broken_element_becomes_a_mark_that_a_tap_removes_and_the_rest_works()
    {
        using var stage = new Stage();
        var view = stage.Open("""<view><label name="Title" text="fine"/><nonsense name="Extra"/></view>""");
        Assert.Equal("fine", view.Find("Title")!.Get<Label>()!.Text);
        // The mark keeps the name of the element that it replaces, so Find still reaches it.
        var mark = view.Find("Extra")!;
        Assert.Contains("nonsense", mark.GetInChildren<Label>()!.Text);
        mark.Get<Button>()!.Press();
        Assert.False(mark.Exists());

        var gone = new SceneObject("gone");
        gone.Destroy();
        // A view created under a destroyed object does not exist either, and the call does not
        // throw.
        Assert.False(stage.World.Views.Create("Sample", gone).Exists());

        // Without well-formed XML there is no element to mark, so the whole view becomes a
        // BrokenView that lists the problem. It is active, so the mistake can be seen.
        var broken = stage.Open("<view", "Other");
        Assert.True(broken.Exists() && broken.IsActive);
        Assert.Contains("views/Other.xml:1", Assert.Single(broken.Get<BrokenView>()!.Problems).ToString());
    }

    [Fact]
    public void A_changed_template_applies_to_views_opened_later_and_not_to_copies_of_old_ones()
    {
        using var stage = new Stage();
        stage.Write("theme.json", Theme);
        var old = stage.Open("""<view><label name="Title" text="old" style="title"/></view>""").Find("Title")!;
        stage.Write("theme.json", Theme.Replace("64", "70"));
        // Open writes the same Sample.xml again, so both the template and the theme have changed
        // since the old view was opened.
        var fresh = stage.Open("""<view><label name="Title" text="new" style="title"/></view>""").Find("Title")!;
        Assert.Equal(("old", 64), (old.Get<Label>()!.Text, old.Get<Label>()!.Style.Size));
        Assert.Equal(("new", 70), (fresh.Get<Label>()!.Text, fresh.Get<Label>()!.Style.Size));
        // The copy says "old" although Sample.xml now says "new": it follows the view it was made
        // from and not the file.
        Assert.Equal("old", stage.World.Views.Copy(old).Get<Label>()!.Text);
    }

    [Fact]
    public void A_changed_file_is_noticed_also_through_a_symbolic_link()
    {
        // Windows lets only administrators and developers make links, so there the build copies the files.
        if (OperatingSystem.IsWindows())
            return;
        using var stage = new Stage();
        stage.Write("source.json", Theme);
        // A link cannot be made where a file already exists, and Stage has written a theme.json.
        File.Delete(stage.PathOf("theme.json"));
        File.CreateSymbolicLink(stage.PathOf("theme.json"), stage.PathOf("source.json"));
        const string Template = """<label text="a" style="title"/>""";
        Assert.Equal(64, stage.Open(Template).Get<Label>()!.FontSize);
        // This changes the text and date of the target, while the link itself stays as it was. The
        // new size is found only if the date of the target counts.
        stage.Write("source.json", Theme.Replace("64", "70"));
        Assert.Equal(70, stage.Open(Template).Get<Label>()!.FontSize);
    }

    [Fact]
    public void A_shared_template_uses_the_attributes_of_its_include()
    {
        using var stage = new Stage();
        // A name in braces takes the value of that attribute on the include, and the text after
        // the bar is used if there is none.
        stage.Write("views/Counter.xml", """
            <node width="200" height="{height|64}">
              <label name="Value" text="{text}" weight="{weight}"/>
              <label name="Unit" text="{text} {unit|coins}"/>
            </node>
            """);
        var view = stage.Open("""<view><include view="Counter" name="Money" text="12" width="300"/></view>""");
        var money = view.Find("Money")!;
        // The width of 300 on the include wins over the 200 of the template. No height is given,
        // so the 64 after the bar applies.
        Assert.Equal(new Vector2(300, 64), money.Placement.Size);
        // Neither the include nor the template has a value for weight, so the label keeps its own
        // 600.
        Assert.Equal(("12", 600), (money.Find("Value")!.Get<Label>()!.Text, money.Find("Value")!.Get<Label>()!.Weight));
        Assert.Equal("12 coins", money.Find("Unit")!.Get<Label>()!.Text);
        Assert.Equal("12", stage.World.Views.Copy(money).Find("Value")!.Get<Label>()!.Text);
        // Opened without an include, the template has no text to insert. The label is then empty
        // and does not show the braces, and the empty log below shows that this is no mistake.
        Assert.Equal("", stage.World.Views.Create("Counter").Find("Value")!.Get<Label>()!.Text);
        Assert.Empty(stage.Heard);
    }

    /// <summary>
    /// The style primary names a text style, so its button gets a label. An icon or a child of its
    /// own prevents this, unless sample-text announces a text; a button without a style gets none.
    /// </summary>
    [Theory]
    [InlineData("""<button style="primary"/>""", 1)]
    [InlineData("""<button style="primary" icon="x" sample-text="5 coins"/>""", 1)]
    [InlineData("""<button style="primary" icon="x"/>""", 0)]
    [InlineData("""<button style="primary"><node/></button>""", 0)]
    [InlineData("<button/>", 0)]
    public void A_button_gets_a_label_only_if_the_game_will_set_its_text(string button, int labels)
    {
        using var stage = new Stage();
        stage.Write("theme.json", Theme);
        Assert.Equal(labels, stage.Open(button).GetAllInChildren<Label>().Count());
    }

    [Fact]
    public void Texts_follow_the_language_unless_the_game_has_replaced_them()
    {
        using var stage = new Stage();
        var language = "en";
        // The lookup gets the key without its @ and reads the variable at each call, so a later
        // change of language takes effect at the next refresh.
        stage.World.Views.TextLookup = key => $"{language}:{key}";
        var view = stage.Open("""<view><label name="A" text="@ui.a"/><label name="B" text="@ui.b"/><button text="@ui.c"/></view>""");
        view.Find("B")!.Get<Label>()!.Text = "5 coins";
        language = "de";
        stage.World.Views.RefreshTexts();
        // Label B no longer holds the text that the lookup gave it, so the refresh leaves it
        // alone. The label inside the button is refreshed like the others.
        Assert.Equal(["de:ui.a", "5 coins", "de:ui.c"], view.GetAllInChildren<Label>().Select(l => l.Text));
    }

    [Theory]
    [InlineData("""{ "colors": { "ink": "dark" } }""", "theme.json:1: colors, ink: no colour \"dark\"")]
    [InlineData("{\n \"panels\": {\n  \"card\": { \"coner\": 3 } } }",
        "theme.json:3: panels, card: there is no \"coner\" here; did you mean \"Corner\"?")]
    [InlineData("{ \"colours\": {} }", "theme.json:1: there is no section \"colours\"; did you mean \"colors\"?")]
    [InlineData("{ \"colors\": {", "this is not well-formed JSON, so everything looks plain")]
    public void A_mistake_in_the_theme_is_logged_once_and_views_still_open(string theme, string expected)
    {
        using var stage = new Stage();
        stage.Write("theme.json", theme);
        var view = stage.Open("""<view><panel name="Any" fill="both"/></view>""");
        // Heard must hold one message only, so opening the view adds none of its own about the
        // broken theme.
        Assert.Contains(expected, Assert.Single(stage.Heard));
        Assert.NotNull(view.Find("Any")!.Get<Panel>());
    }

    [Fact]
    public void The_check_of_all_templates_finds_their_mistakes_and_wakes_nothing()
    {
        using var stage = new Stage();
        stage.Write("scene.xml", """<scene><node name="Windows"/></scene>""");
        stage.Write("views/A.xml", """<view component="RowCell"/>""");
        stage.Write("views/B.xml", """<view><label text="fine"/></view>""");
        stage.Write("views/C.xml", """<view><label style="none"/><panel style="none"/></view>""");
        // Each mistake has an entry of its own, so A and C appear twice. The correct scene.xml and
        // B do not appear.
        Assert.Equal(
            ["views/A.xml:1", "views/A.xml:1", "views/C.xml:1", "views/C.xml:1"],
            stage.World.Views.Check().Select(p => $"{p.File}:{p.Line}"));
        // The check leaves no objects or components behind, not even inactive ones.
        Assert.Empty(stage.World.Root.Children);
        Assert.Empty(stage.World.Registry.FindAll<Component>(includeInactive: true));
    }

    [Fact]
    public void A_view_is_found_by_its_name_in_any_folder_and_a_second_one_is_reported()
    {
        using var stage = new Stage();
        // Asking before the file exists also shows that the answer is not kept: the template
        // written afterwards is found.
        Assert.False(stage.World.Views.Has("Till"));
        // Write does not create folders, so this one must exist first.
        Directory.CreateDirectory(stage.PathOf("views/bank"));
        stage.Write("views/bank/Till.xml", """<view><node name="Drawer"/></view>""");
        Assert.NotNull(stage.World.Views.Create("Till").Find("Drawer"));

        stage.Write("views/Till.xml", "<view/>");
        // The problem concerns the whole file, so its line is 0. It is listed under the file in
        // the subfolder and names the other one.
        Assert.Contains(new("views/bank/Till.xml", 0, "views/Till.xml has the same name"), stage.World.Views.Check());
    }
}
