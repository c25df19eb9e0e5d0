using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Typography;
using Tovlin.Engine.Widgets;

namespace Tovlin.Benchmarks;

/// <summary>A list of ten thousand cards of two heights, each a row with room for a picture and two texts that wrap.</summary>
sealed class LongList : IListSource
{
    private readonly RecyclingList list = new SceneObject("list").Add<RecyclingList>();
    private readonly Card template = MakeCard();

    public LongList()
    {
        list.Placement.Fill(32);
        list.Gap = 16;
        list.CopyTemplate = static _ => MakeCard().Object;
    }

    public void Load() => list.Source = this;

    /// <summary>Scrolls as far as a hard flick does in one frame; about every second frame brings a new card.</summary>
    public void Flick(int frame) => list.ScrollPosition = frame * 100;

    /// <summary>Changes the length of a visible text, so that the layout around it must be computed again.</summary>
    public void Write(int frame) => ((Card)list.ActiveCells[2]).Info.Text = $"{frame} coins";

    int IListSource.GetNumberOfCells(RecyclingList asking) => 10_000;

    float IListSource.GetCellViewSize(RecyclingList asking, int dataIndex) => dataIndex % 3 == 0 ? 260 : 204;

    IListCell IListSource.GetCellView(RecyclingList asking, int dataIndex, int cellIndex)
    {
        var card = asking.TakeCell(template);
        card.Name.Text = $"Job {dataIndex}";
        card.Info.Text = "Pays well, but the boss has a dog that nobody likes";
        return card;
    }

    private static Card MakeCard()
    {
        var card = new SceneObject("card").Add<Card>();
        var row = card.Object.Add<RowLayout>();
        (row.Padding, row.Gap) = (new(22), 22);
        new SceneObject("picture", card.Object).Placement.SizeDelta = new(150, 150);
        var texts = new SceneObject("texts", card.Object);
        texts.Add<ColumnLayout>();
        texts.Add<LayoutItem>().FlexWidth = 1;
        card.Name = new SceneObject("name", texts).Add<Label>();
        card.Info = new SceneObject("info", texts).Add<Label>();
        return card;
    }

    private sealed class Card : ListCell
    {
        public Label Name { get; set; } = null!;

        public Label Info { get; set; } = null!;
    }
}
