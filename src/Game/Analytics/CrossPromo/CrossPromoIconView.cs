namespace Tovlin.Analytics.CrossPromo;

/// <summary>On the main screen for as long as a present for coming from another game waits.</summary>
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
                _ui.Show(TovlinViewType.CrossPromoReceiverView, new CrossPromoReceiverViewData(data)).Forget("showing the welcome"));
        Subscribe(_events.ReceiverRewardTaken, Hide);
    }
}
