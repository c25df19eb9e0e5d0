using System.Numerics;

namespace Tovlin.DigEvents.Windows;

public sealed class DigEventIntroWindowView : BaseDialogView
{
    public Label KnifesCountText = null!;
    public UIButton? OkButton;

    public override ViewType Type => TovlinViewType.DigEventIntroWindowView;
}

/// <summary>Explains the digging event once in each period, and gives the first knives.</summary>
public sealed class DigEventIntroWindowService(Context context, GameApi api, UiService ui)
    : DigEventDialogService<DigEventIntroWindowView>(context, api, ui)
{
    public override ViewType ViewType => TovlinViewType.DigEventIntroWindowView;

    private int KnifeCount => _context.StaticData.GeneralSettings.DigEventKnifeCount;

    /// <summary>The player gets the knives when the window closes, or before a save, because the introduction isn't shown again.</summary>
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
