/*
 * Draws the inspector pages of the game and of its library, and tries some of their controls. The
 * broad test collects living objects, newly made ones and the generic samples from Generics, and
 * draws one page for each type. The others open a single page in a PageOnScreen, tap or type, and
 * compare the captions or the changed object. Pages that need game services are drawn while a
 * WholeGame is running, the rest without one.
 */
using System.Numerics;
using Tarnwick.Graphics.Procedural;

namespace Tovlin.Game.Tests.Developer;

public class LibraryPageTests
{
    /// <summary>
    /// These are captions of the manual, used both to tap a chapter and to name its picture, so
    /// they must match the text on the screen exactly.
    /// </summary>
    private static readonly string[] Chapters =
    [
        "Overview", "Interfaces", "Tavi Label", "Write", "New Line", "Changes", "Edit", "Click", "Nested Inspect", "Enter", "Select",
        "Collection", "Draw", "Return Types",
    ];

    [Fact]
    public void Every_developer_page_of_the_game_and_the_library_can_be_drawn()
    {
        using var game = new WholeGame(isDevelop: true).UntilReady();
        // Services and scene objects are taken as they live in the running game, so their pages
        // are drawn with real data.
        var living = WorkbenchFinds.Services().Concat(WorkbenchFinds.Scene()).Select(item => item.Subject).OfType<ITAVI>();
        // Library types are created here through their parameterless constructor. Components are
        // left out because they have to be added to a SceneObject, as Generics does for two of
        // them.
        var made = WorkbenchFinds.Library().Select(item => (Type)item.Subject)
            .Where(type => WorkbenchFinds.CanMake(type) && !type.IsSubclassOf(typeof(Component)))
            .Select(Activator.CreateInstance).OfType<ITAVI>();
        // DistinctBy keeps the first object of a type, so a living one wins over a newly made one.
        // ToList completes the search before the first page is drawn, so drawing cannot disturb
        // it.
        foreach (var page in living.Concat(made).Concat(Generics()).DistinctBy(page => page.GetType()).ToList())
        {
            // A fresh context for each page keeps the opened sections of one page from affecting
            // the next. The index -1 means that no element of a list is open.
            var (context, open) = (new tavi.EnterExitContext(), -1);
            using var screen = new PageOnScreen(() =>
            {
                using var own = context.StartContext();
                (page as ITAVI_ListInspect)?.InspectInList(ref open, 0);
                page.Nested_Inspect();
            });
        }

        game.End();
    }

    [Fact]
    public void The_manual_shows_the_parameters_of_a_function()
    {
        using var page = new PageOnScreen(Tavi_Documentation.Inspect);
        // The first tap opens the chapter and the second the function, whose caption is its whole
        // signature.
        page.Tap("Edit", "bool Edit(this TaviLabel label, ref int value, minInclusive, maxInclusive);");
        Assert.Contains("(Optional) minInclusive", page.Captions);
        Assert.DoesNotContain(page.Captions, text => text.StartsWith("Edit takes"));
        Assert.Empty(page.Errors);
    }

    [Fact]
    [Trait("Category", "Pictures")]
    public void Chapters_of_the_manual()
    {
        foreach (var chapter in Chapters)
        {
            // A new page for each chapter starts from the list of chapters again, so no step back
            // is needed. A chapter that is not visible at first is reached by jumping to the end
            // of that list.
            using var page = new PageOnScreen(Tavi_Documentation.Inspect);
            if (!page.Captions.Contains(chapter))
                page.Tap("<DownLast>");
            page.Tap(chapter);
            page.Picture("manual/" + chapter.Replace(' ', '-'));
            Assert.Empty(page.Errors);
        }
    }

    [Fact]
    public void Editing_a_global_shader_number_changes_it_for_all_shaders()
    {
        using var world = new World();
        var glow = new ShaderProperty.FloatValue("_Glow") { GlobalValue = 1 };
        using var page = new PageOnScreen(() => glow.InspectInList_Nested());
        page.Type("_Glow", "3\n");
        // The value is read back through the materials of the world, not from the property's own
        // copy, which shows that it has reached the global shader state.
        Assert.Equal(3, glow.Get(world.Materials));
    }

    [Fact]
    public void The_button_of_a_spreadsheet_cuts_its_address_at_the_query()
    {
        var sheet = new TwGoogleSheetToCfg { url = "https://example.com/spreadsheets/pub?output=csv" };
        using var page = new PageOnScreen(sheet);
        page.Tap("Clear Url Ending");
        // The cut keeps the question mark: "pub?output=csv" becomes "pub?". With nothing left to
        // cut, the button disappears.
        Assert.Equal("https://example.com/spreadsheets/pub?", sheet.url);
        Assert.DoesNotContain("Clear Url Ending", page.Captions);
    }

    [Fact]
    public void The_registry_opens_the_page_of_a_service_by_its_category()
    {
        using var game = new WholeGame().UntilReady();
        // The inner block disposes the page before the game is ended.
        using (var page = new PageOnScreen(Singleton.Collector.Inspect))
        {
            page.Tap("Rendering", "Special effect shaders");
            Assert.Contains("Gyroscope", page.Captions);
        }

        game.End();
    }

    /// <summary>Pages of generic classes, each with a type that it holds.</summary>
    private static ITAVI[] Generics() =>
    [
        new Countless<string> { [3] = "three" },
        new CountlessCfg<LinkedLerp.FloatValue> { [2] = new() },
        new SerializableDictionary<string, int> { ["one"] = 1 },
        new SerializableDictionary_ForEnum<DayOfWeek, LinkedLerp.ColorValue> { [DayOfWeek.Friday] = new() },
        new SerializableDictionaryForTaggedTypesEnum<RoundedButtonModuleBase>(),
        new SerializableHashSet<Vector2> { Vector2.One },
        new UnNullableLists<int> { [3] = [1] },
        new Pool.WithPrefabAndRoot<Image>(null, new("pool")),
        new SerializableHashSetForEnum<DayOfWeek>(),
        new TaggedModulesList<RoundedButtonModuleBase>(),
        new LogicWrappers.TaskResultWaiter<string>("waiting"),
        new LerpData(unscaledTime: true),
        new SceneObject("box").Add<RoundedGraphic>(),
        new SceneObject("list").Add<ScrollRectAnimationForGridLayout>(),
    ];
}
