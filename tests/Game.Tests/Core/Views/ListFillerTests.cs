/*
 * Checks that a list filler copies its templates in turn and shrinks from the end.
 */
namespace Tovlin.Game.Tests.Core.Views;

public class ListFillerTests
{
    private const string Template = """
        <row component="LampRow">
          <row name="Content"/>
          <template><label name="Templates" text="red"/><label name="Templates" text="blue"/></template>
        </row>
        """;

    [Fact]
    public void The_list_copies_its_templates_in_turn_and_removes_parts_from_the_end()
    {
        using var folder = new AssetFolder().With("views/Lamps.xml", Template);
        using var world = new World(new() { AssetsFolder = folder.Root });
        world.Views.Register(typeof(LampRow).Assembly);
        var row = world.Views.Create("Lamps").Get<LampRow>()!;
        string Shown() => string.Join(' ', row.content.Object.Children.Select(o => o.Get<Label>()!.Text));

        row.SetInstancesCount(5);
        Assert.Equal("red blue red blue red", Shown());
        row.SetInstancesCount(2);
        Assert.Equal("red blue", Shown());
        Assert.Same(row[2], row.GetOrCreate(-1));
        // Shown() is evaluated first and still gives two labels, so the lookups in the line above
        // created nothing. Index 2 then gets a copy of the first template and index 3 of the
        // second, which makes four parts.
        Assert.Equal("red blue red blue", $"{Shown()} {row.GetOrCreate(2)!.Text} {row.GetOrCreate(3)!.Text}");
        Assert.Equal(4, row.Count);
    }
}

internal sealed class LampRow : ListFillerBase<Label>;
