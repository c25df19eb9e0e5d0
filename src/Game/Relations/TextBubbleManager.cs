using System.Numerics;

namespace Tovlin.Relations;

/// <summary>What shall be said, and where.</summary>
public sealed class TextBubbleData
{
    public required Placement Target;
    public string Text = "";

    /// <summary>Key of a small picture beside the words; empty for none.</summary>
    public string Image = "";

    /// <summary>The speaker stands to the left of the bubble, so it opens to the right.</summary>
    public bool CharacterAtLeft;

    /// <summary>Keeps the bubble until it ends.</summary>
    public Task Awaiter = Task.CompletedTask;
}

/// <summary>The parts of a bubble.</summary>
public sealed class ImageTextBubbleView : Component
{
    public Image Image = null!;
    public Label Text = null!;
}

/// <summary>Lets speech bubbles grow, stay and shrink. Each call makes its own.</summary>
public sealed class TextBubbleManager(Context context)
{
    private const float GrowTime = 0.21f;

    /// <summary>Between two bubbles: room for the tail of the upper one, which may belong to somebody smaller.</summary>
    private const float Gap = 64;

    /// <summary>A lone "?" beside a picture is as much of the sentence as that.</summary>
    private const float MarkSize = 96;

    private readonly UiToolsService _uiTools = context.Services.UiTools;
    private readonly List<Placement> _shown = [];

    /// <summary>Ends when the bubble is gone.</summary>
    public Task Show(TextBubbleData data) => Show(data, data.CharacterAtLeft ? "TextBubbleViewRight" : "TextBubbleViewLeft");

    /// <summary>As <see cref="Show(TextBubbleData)"/>, with the bubbles of the first steps.</summary>
    public Task ShowFtue(TextBubbleData data) => Show(data, data.CharacterAtLeft ? "FtueTextBubbleViewRight" : "FtueTextBubbleViewLeft");

    /// <summary>Grows, stays as long as it is held, and shrinks.</summary>
    public async Task DoShow(Placement view, TextBubbleData data)
    {
        await view.ScaleTo(1, GrowTime, Ease.OutBack).Ended;
        await data.Awaiter;
        await view.ScaleTo(0, GrowTime, Ease.InBack).Ended;
    }

    private async Task Show(TextBubbleData data, string address)
    {
        // The bubble hangs on the speaker, so it goes when he goes.
        var handle = World.Current.Assets.Create(address, data.Target.Object);
        try
        {
            var bubble = await handle.Task;
            if (!bubble.Exists() || bubble.Get<ImageTextBubbleView>() is not { } view)
                return;
            Place(bubble.Placement, data);
            view.Text.Text = data.Text;
            if (data is { Image.Length: > 0, Text.Length: 1 })
                view.Text.FontSize = MarkSize;
            Fit(view.Text);
            view.Image.Object.SetActive(data.Image.Length > 0);
            if (data.Image.Length > 0)
                _uiTools.DoSprite(view.Image, data.Image);
            LiftOthers(bubble.Get<LayoutGroup>()!.Measure(float.PositiveInfinity).Y);
            _shown.Add(bubble.Placement);
            await DoShow(bubble.Placement, data);
        }
        finally
        {
            handle.Release();
        }
    }

    /// <summary>Moves the bubbles that are still there above a new one of this height, so that none covers another.</summary>
    private void LiftOthers(float height)
    {
        _shown.RemoveAll(shown => !shown.Exists());
        foreach (var shown in _shown)
            shown.MoveLocalY(shown.LocalPosition.Y + height + Gap, GrowTime);
    }

    /// <summary>Makes the bubble as narrow as its lines allow, which the label has made about equally long.</summary>
    private static void Fit(Label text)
    {
        var item = text.Object.GetOrAdd<LayoutItem>();
        item.PreferredWidth = text.Measure(item.PreferredWidth ?? text.Placement.Width).X + 1;
    }

    private static void Place(Placement bubble, TextBubbleData data)
    {
        bubble.Pivot = new(data.CharacterAtLeft ? 0 : 1, 0);
        bubble.LocalScale = Vector3.Zero;
        bubble.LocalPosition = Vector3.Zero;
    }
}
