namespace Tovlin.Analytics.CrossPromo;

/// <summary>The icon on the main screen that is shown while a reward waits for a player who came from another game.</summary>
public sealed class CrossPromoIconView : InnerView<CrossPromoReceiverDynamicData>
{
    [Wired]
    private Button _button;

    private CrossPromoEventsData _events;
    private UiService _ui;

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        (_events, _ui) = (context.Events.CrossPromo, api.Ui);
    }

    public override void Fill(CrossPromoReceiverDynamicData data)
    {
        base.Fill(data);
        Collector.Clear();
        ReBindClick(
            _button, () =>
                _ui.Show(TovlinViewType.CrossPromoReceiverView, new CrossPromoReceiverViewData(data)).Forget("announcing a reward"));
        Subscribe(_events.ReceiverRewardTaken, Hide);
    }
}
