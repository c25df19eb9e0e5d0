using System.Numerics;

namespace Tovlin.DigEvents.Windows;

public sealed class DigEventIntroWindowView : BaseDialogView
{
    public Label KnifesCountText = null!;
    public UIButton? OkButton;

    public override ViewType Type => TovlinViewType.DigEventIntroWindowView;
}

/// <summary>Tells once in a period how digging goes, and hands out the first knives.</summary>
public sealed class DigEventIntroWindowService(Context context, GameApi api, UiService ui)
    : DigEventDialogService<DigEventIntroWindowView>(context, api, ui)
{
    public override ViewType ViewType => TovlinViewType.DigEventIntroWindowView;

    private int KnifeCount => _context.StaticData.GeneralSettings.DigEventKnifeCount;

    /// <summary>The knives come when it closes, or with a save before that: there is no second introduction.</summary>
    public async Task Show(int delayMs = 0)
    {
        var handOver = _api.Deliveries.Expect(() => Hub.AddResource("Knife", KnifeCount, Vector3.Zero));
        await Flow.Delay(delayMs);
        await ShowAndWait();
        handOver();
    }

    protected override Task DoFill(DigEventIntroWindowView view)
    {
        view.KnifesCountText.Text = $"{KnifeCount}";
        view.OkButton?.ReBind(Hide);
        return Task.CompletedTask;
    }
}
