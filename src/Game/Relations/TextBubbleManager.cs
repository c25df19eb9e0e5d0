using System.Numerics;

namespace Tovlin.Relations;

/// <summary>The content and the place of a speech bubble.</summary>
public sealed class TextBubbleData
{
    public required Placement Target;
    public string Text = "";

    /// <summary>The key of a small picture beside the text; empty for none.</summary>
    public string Image = "";

    /// <summary>Whether the speaker stands to the left of the bubble, so that it opens to the right.</summary>
    public bool CharacterAtLeft;

    /// <summary>The bubble stays until this task ends.</summary>
    public Task Awaiter = Task.CompletedTask;
}

/// <summary>The parts of a bubble.</summary>
public sealed class ImageTextBubbleView : Component
{
    public Image Image = null!;
    public Label Text = null!;
}

/// <summary>Shows speech bubbles with an animation. Each call creates a new one.</summary>
public sealed class TextBubbleManager(Context context)
{
    private const float GrowTime = 0.21f;

    /// <summary>The space between two bubbles. The upper one needs it for its tail.</summary>
    private const float Gap = 64;

    /// <summary>The font size of a single character beside a picture, such as "?".</summary>
    private const float MarkSize = 96;

    private readonly UiToolsService _uiTools = context.Services.UiTools;
    private readonly List<Placement> _shown = [];

    /// <summary>Shows a bubble and ends when it has disappeared.</summary>
    public Task Show(TextBubbleData data) => Show(data, data.CharacterAtLeft ? "TextBubbleViewRight" : "TextBubbleViewLeft");

    /// <summary>Shows a bubble in the style of the introduction, and ends when it has disappeared.</summary>
    public Task ShowFtue(TextBubbleData data) => Show(data, data.CharacterAtLeft ? "FtueTextBubbleViewRight" : "FtueTextBubbleViewLeft");

    /// <summary>Lets the bubble appear, waits for the end of its task, and lets the bubble disappear.</summary>
    public async Task DoShow(Placement view, TextBubbleData data)
    {
        await view.ScaleTo(1, GrowTime, Ease.OutBack).Ended;
        await data.Awaiter;
        await view.ScaleTo(0, GrowTime, Ease.InBack).Ended;
    }

    private async Task Show(TextBubbleData data, string address)
    {
        // The bubble is a child of the speaker's place, so that both disappear together.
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
            NarrowToText(view.Text);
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

    /// <summary>Moves the bubbles on the screen up by the height of a new one, so that none covers another.</summary>
    private void LiftOthers(float height)
    {
        _shown.RemoveAll(shown => !shown.Exists());
        foreach (var shown in _shown)
            shown.MoveLocalY(shown.LocalPosition.Y + height + Gap, GrowTime);
    }

    /// <summary>Makes the bubble only as wide as its lines need. The label has made them about equally long.</summary>
    private static void NarrowToText(Label text)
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
