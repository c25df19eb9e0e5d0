/*
 * Draws small pages of widgets in a simulated window, operates them by pointer and keyboard, and
 * compares the bound variables with the captions shown. The callbacks edit captured locals by ref,
 * and they join widgets with the non-short-circuiting | so that a change in one does not stop the
 * next from being drawn. Several tests change a captured variable and call Step, because the new
 * state reaches the screen only with another draw. PageOf, Broken and Endless are pages used to
 * check nesting, failure and recursion.
 */
using System.Numerics;
using Tovlin.Engine.Headless;

namespace Tarnwick.Tests.Inspector;

public class WidgetTests
{
    /// <summary>
    /// Typing passes through texts such as "-" and "-0." that must not be reformatted on the way.
    /// In "12a" the letter is dropped, and an empty field leaves the stored 7 alone.
    /// </summary>
    [Theory]
    [InlineData("-0.05", -0.05f, "-0.05")]
    [InlineData("12a", 12, "12")]
    [InlineData("1e3", 1000, "1e3")]
    [InlineData("", 7, "")]
    public void A_number_can_be_typed_letter_by_letter_and_other_fields_keep_all_digits(string typed, float stored, string shown)
    {
        // 16,777,217 is 2^24 + 1, which a float cannot hold: a round trip through float would give
        // 16,777,216. Likewise 1/3 changes if it is read back from a shortened text.
        var (number, precise, large) = (7f, 1 / 3f, 16_777_217);
        using var page =
            new PageOnScreen(() => (tavi.Edit(ref number) | tavi.Edit(ref precise) | tavi.Edit(ref large, 0, int.MaxValue)).Nl());
        page.Type(null, typed);
        Assert.Equal((stored, 1 / 3f, 16_777_217), (number, precise, large));
        Assert.Equal(shown, page.World.ControlAfter(null, GuiControlKind.Field).Text);
    }

    [Fact]
    public void The_line_that_shows_tooltips_has_none_itself()
    {
        using var page = new PageOnScreen(() => "Rex".TaviLabel("a dog").Nl());
        // The order matters: the tooltip line carries this caption only after the pointer has been
        // on Rex. Moving onto that line must then leave its text unchanged.
        foreach (var under in new[] { "Rex", "ToolTip:a dog" })
        {
            page.World.Tap(page.World.ControlAfter(under, GuiControlKind.Label));
            page.World.Run(0.1);
            Assert.Equal("ToolTip:a dog", page.Captions[^1]);
        }
    }

    [Fact]
    public void A_delayed_field_changes_its_value_only_when_Return_is_pressed()
    {
        var (first, second, from, to, changes) = ("Rex", "Rex", 3, 5, 0);
        using var page = new PageOnScreen(() =>
        {
            var tracker = tavi.ChangeTrackStart();
            (tavi.EditDelayed(ref first) | tavi.EditDelayed(ref second)).Nl();
            "Range".TaviLabel().Edit_Range(ref from, ref to).Nl();
            changes += tracker ? 1 : 0;
        });
        // Both fields start with the same text, so a mix-up between them would show in first.
        // Until Return, the typed name stays out of second.
        page.Type(null, "Fido", skip: 1);
        Assert.Equal(("Rex", 0), (second, changes));
        page.World.Type("\n");
        // Tab moves on to the lower bound of the range. Entering 10 there pushes the upper bound
        // from 5 to 10 as well, and both count as one change, the second in total.
        page.World.Strike(Key.Tab);
        page.World.Type("10\n");
        Assert.Equal(("Rex", "Fido", 10, 10, 2), (first, second, from, to, changes));
    }

    [Fact]
    public void A_number_that_was_typed_on_one_page_never_changes_a_value_of_the_next()
    {
        // Equal ages and equal labels make the pages look alike, so typed text can be told apart
        // only by the page it belongs to.
        var (entered, ages) = (0, new[] { 3, 3, 3, 3 });
        var context = new tavi.EnterExitContext();
        var pages = ages.Select((_, i) => new PageOf(() => "Age".TaviLabel().EditDelayed(ref ages[i]).Nl())).ToArray();
        using var page = new PageOnScreen(() =>
        {
            if (entered < 2)
            {
                pages[entered].Nested_Inspect();
                return;
            }

            using var block = context.StartContext();
            for (var i = 2; i < 4; i++)
            {
                if ($"Dog {i}".TaviLabel().IsEntered().Nl())
                    "Age".TaviLabel().EditDelayed(ref ages[i]).Nl();
            }
        });
        page.Type("Age", "5");
        entered = 1;
        page.World.Step();
        // Return on the second page must not store the 5 typed on the first. Back on the first
        // page the text is still pending, and the next Return stores it in ages[0].
        page.World.Type("\n");
        entered = 0;
        page.World.Step();
        page.World.Type("\n");
        Assert.Equal([5, 3, 3, 3], ages);

        entered = 2;
        page.World.Step();
        page.Tap("Dog 2");
        page.Type("Age", "7");
        page.Tap("<Exit>", "Dog 3");
        // The 7 typed for Dog 2 was left without Return, so it must reach neither Dog 2 nor the
        // field of Dog 3.
        page.World.Strike(Key.Return);
        Assert.Equal([5, 3, 3, 3], ages);
    }

    [Fact]
    public void A_property_is_written_only_when_it_has_changed_itself()
    {
        var (name, size, pet) = ("Rex", new Fallback.Int(3), new AnyPet { Decoded = new() });
        var stored = new PlayerPrefValue.Int("age", 4);
        using var page = new PageOnScreen(() =>
        {
            tavi.Edit(ref name).Nl();
            size.Inspect("Size", 8);
            stored.Inspect();
            pet.Inspect();
        });
        page.Tap("<Debug>");
        // The pet changes in code while its editor is open. The edit of another field that follows
        // must neither write the editor's older text over Fido nor mark the stored number as set
        // by the user.
        pet.Decoded.Name = "Fido";
        page.Type(null, "Max");
        Assert.Equal(("Fido", false), (pet.Decoded.Name, stored.SetByUser()));

        page.Tap("Switch to default value");
        // Get returns its argument while the default is in use, hence 8 and no longer 3. After
        // manual input the entered 9 wins over the argument 5.
        Assert.Equal(8, size.Get(8));
        page.Tap("Input value manually");
        page.Type("Size", "9");
        Assert.Equal(9, size.Get(5));
    }

    [Fact]
    public void An_open_page_hides_the_other_headers_and_stays_open_after_a_restart()
    {
        var context = new tavi.EnterExitContext("test");
        using var page = new PageOnScreen(() =>
        {
            using var block = context.StartContext();
            foreach (var name in new[] { "A", "B", "C" })
                name.TaviLabel().IsEntered().Nl().If_Entered(() => $"in {name}".TaviLabel().Nl());
        });
        page.Tap("B");
        // A new context with the same key plays the restart: B can be open again only if the state
        // was stored under "test".
        context = new("test");
        page.World.Step();
        Assert.Equal(["<Exit>", "B", "in B"], page.Captions.Take(3));
        page.Tap("<Exit>");
        Assert.Contains("C", page.Captions);
    }

    [Fact]
    public void A_page_that_fails_or_shows_itself_does_not_affect_the_rest()
    {
        var (endless, broken) = (new Endless(), new Broken());
        using var page = new PageOnScreen(() =>
        {
            endless.Nested_Inspect();
            broken.Nested_Inspect();
            "the rest".TaviLabel().Nl();
        });
        // Endless draws itself four times before the recursion notice takes its place. Broken
        // accounts for the one error, and the null indexer below shows that the contexts were
        // unwound in both cases.
        Assert.Equal(4, page.Captions.Count(caption => caption == "again"));
        Assert.All(["3rd recursion", "out of order", "the rest"], text => Assert.Contains(text, page.Captions));
        Assert.Null(tavi.EnterExitContext.CurrentIndexer);
        Assert.Single(page.Errors);
    }

    [Fact]
    public void A_question_acts_only_after_YES_and_a_help_text_replaces_the_page()
    {
        var done = 0;
        using var page = new PageOnScreen(() =>
        {
            "Wipe".TaviLabel("Really?").ClickConfirm("wipe").Nl(() => done++);
            tavi.FullWindow.DocumentationClickOpen("Wipes it all", "About");
        });
        page.Tap("Wipe", "NO", "Wipe");
        Assert.Contains("Really?", page.Captions);
        page.Tap("YES", "About");
        Assert.Equal(["About", "Wipes it all", "OK"], page.Captions.Take(3));
        page.Tap("OK");
        Assert.Equal((1, "Wipe"), (done, page.Captions[0]));
    }

    [Fact]
    public void Drop_down_lists_can_be_searched_and_store_the_chosen_value()
    {
        var (icon, size, color, pet) = (Icon.Add, 5, Color.Black, "Newt");
        List<string> pets = ["Cat"];
        using var page = new PageOnScreen(() =>
        {
            (tavi.Edit_Enum(ref icon) | tavi.SelectPow2(ref size, 3, 40) | "Sky".TaviLabel().Edit(ref color)).Nl();
            tavi.Select_or_edit(ref pet, pets).Nl();
        });
        page.Tap(">Add [Show]");
        // The dot requires one more character after "up", so "Up" drops out and "Up last" remains.
        page.Type("Search", "^up.");
        Assert.DoesNotContain("Up", page.Captions);
        // The current size 5 is shown although it is no power of two; the choices between 3 and 40
        // include 32.
        page.Tap("Up last", ">[5] [Show]", "32", ">Sky [Show]");
        page.Slide("<Green>", 1);
        page.Tap("<Insert>");
        Assert.Equal((Icon.UpLast, 32, new Color(0, 1, 0)), (icon, size, color));
        Assert.Equal(["Cat", "Newt"], pets);
    }

    [Fact]
    public void The_window_can_be_scrolled_and_dragged_and_is_not_redrawn_at_rest()
    {
        var tapped = -1;
        using var page = new PageOnScreen(() =>
        {
            for (var i = 0; i < 80; i++)
                tapped = $"row {i}".TaviLabel().Click().Nl() ? i : tapped;
        });
        var first = page.World.PointOn(page.World.Controls()[0]);
        // The drag covers (100, -100), and the first row must move by exactly that much.
        page.World.Drag(first + new Vector2(200, 60), first + new Vector2(300, -40));
        Assert.Equal(first + new Vector2(100, -100), page.World.PointOn(page.World.Controls()[0]));
        // The pointer has to be over the moved window before the wheel turns, so that the window
        // receives the scroll.
        page.World.Input.ReportMove(first + new Vector2(100, -100));
        page.World.Input.ReportWheel(new(0, -5));
        page.World.Step();
        page.World.TapAt(first + new Vector2(100, -100));
        Assert.InRange(tapped, 7, 10);

        page.Window.Upscale = 2;
        page.World.Step();
        page.Tap("row 79");
        Assert.Equal(79, tapped);
        page.World.DrawDone();
        page.World.Step();
        Assert.False(page.World.NeedsDraw);
    }

    [Fact]
    public void Taps_on_the_window_never_reach_the_scene_and_work_while_touch_is_off()
    {
        var (text, sceneTaps) = ("one", 0);
        using var page = new PageOnScreen(() => ("Copy me".TaviLabel().Write_ForCopy() | tavi.EditBig(ref text)).Nl());
        var below = new SceneObject("Below");
        below.Placement.Fill();
        below.Add<TapTarget>();
        below.Add<Button>().Clicked += () => sceneTaps++;
        page.World.Tap(page.World.ControlAfter(null, GuiControlKind.Field));
        // This point lies outside the window. The count of 1 covers both taps: the earlier one on
        // the field did not reach the button that fills the scene.
        page.World.TapAt(new(0, -800));
        Assert.Equal(1, sceneTaps);

        page.World.Input.Enabled = false;
        page.World.Tap(page.World.ControlAfter(null, GuiControlKind.Field));
        // The first field holds the text for copying, so Cut fills the clipboard but leaves "Copy
        // me" in place. Tab goes to the editable text, where End, Return and Paste turn "one" into
        // "one" plus a second line.
        Array.ForEach([Key.SelectAll, Key.Cut, Key.Tab, Key.End, Key.Return, Key.Paste], page.World.Strike);
        Assert.Equal(("one\nCopy me", "Copy me"), (text, page.Captions[0]));
    }

    [Fact]
    public void A_closed_list_offers_to_open_the_element_that_was_open_last()
    {
        var (context, open) = (new tavi.EnterExitContext(), 1);
        using var page = new PageOnScreen(() =>
        {
            using var block = context.StartContext();
            using var place = tavi.Context.IncrementDisposible(out _);
            tavi.Context.Internal_isEntered_ListIcon("Pets".TaviLabel(), ["Cat", "Dog"], ref open);
        });
        // The arrow opens the list straight at index 1, while the plain header used later opens it
        // with no element chosen, which is -1.
        page.Tap("->Dog");
        Assert.Equal((true, 1), (context.IsAnyEntered.IsEntered, open));
        page.Tap("<Exit>", "Pets [2]");
        Assert.Equal((true, -1), (context.IsAnyEntered.IsEntered, open));
    }

    /// <summary>
    /// Angles are shown from 0 up to 360, so -90 appears as 270. At a pitch of 90 yaw and roll turn
    /// about the same axis and cannot be told apart; the whole turn is shown as yaw, with a roll of
    /// 0.
    /// </summary>
    [Theory]
    [InlineData(0, -90, 0, "0 270 0")]
    [InlineData(20, 130, 300, "20 130 300")]
    [InlineData(90, 40, 0, "90 40 0")]
    public void A_rotation_is_shown_in_degrees(float x, float y, float z, string shown)
    {
        var angles = Vector3.DegreesToRadians(new(x, y, z));
        var turn = Quaternion.CreateFromYawPitchRoll(angles.Y, angles.X, angles.Z);
        using var page = new PageOnScreen(() => tavi.Edit(ref turn));
        Assert.Equal(shown, string.Join(' ', page.World.Controls().Where(c => c.Kind == GuiControlKind.Field).Select(c => c.Text)));
    }

    [Fact]
    public void Every_icon_has_its_picture()
    {
        // Textures are looked up while a world exists, though no page is drawn.
        using var world = new World();
        Assert.All(Enum.GetValues<Icon>(), icon => Assert.True(icon.TryGetTexture(out _)));
    }

    [Fact]
    [Trait("Category", "Pictures")]
    public void All_widgets_at_a_glance()
    {
        var (number, whole, text, isOn, color, place, turn) =
            (0.4f, 12, "Max", true, new Color(0.2f, 0.5f, 1), Vector2.One / 2, Quaternion.Identity);
        var (entered, tab, align) = (-1, "", TextAlign.Left);
        using var page = new PageOnScreen(() =>
        {
            tavi.Tabs(ref tab, ["First", "Second"]).Nl();
            Array.ForEach(Enum.GetValues<Icon>(), icon => icon.Click());
            tavi.Line();
            "A page".TaviLabel().IsEntered(ref entered, 0).Nl();
            ("Switch".TaviLabel().ToggleIcon(ref isOn) | "Box".TaviLabel().Toggle(ref isOn) | "Log".TaviLabel().Click()).Nl();
            ("Name".TaviLabel(70).Edit(ref text).Nl() | "Count".TaviLabel(70).Edit_WithButtons(ref whole)).Nl();
            ("Speed".TaviLabel().Edit(ref number, 0, 1).Nl() | tavi.Edit(ref place, 0, 1).Nl() | tavi.Edit(ref turn)).Nl();
            ("Side".TaviLabel().Edit_Enum(ref align) | "Sky".TaviLabel().Edit(ref color) | "Link".TaviLabel().ClickLink(
                "https://example.org")).Nl();
            "A hint that is long enough to need a second line in a window as narrow as this one".TaviLabel().WriteHint();
            new Broken().Nested_Inspect();
        });
        page.Tap(">Sky [Show]");
        page.Type("Name", "Maxine");
        page.Picture("developer-widgets");
    }

    public sealed class Pet
    {
        public string Name = "Rex";
    }

    private sealed class AnyPet : TypedInstance.JsonSerializable<Pet>;

    private sealed class PageOf(Action draw) : ITAVI
    {
        public void Inspect() => draw();
    }

    private sealed class Broken : ITAVI
    {
        public void Inspect() => throw new InvalidOperationException("out of order");
    }

    /// <summary>
    /// The same instance and context are entered again on each level, so the guard has to notice a
    /// page nested in itself.
    /// </summary>
    private sealed class Endless : ITAVI
    {
        private readonly tavi.EnterExitContext _context = new();

        public void Inspect()
        {
            using var block = _context.StartContext();
            "again".TaviLabel().Nl();
            this.Nested_Inspect();
        }
    }
}
