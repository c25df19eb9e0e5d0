/*
 * Closes itself at the first second tick after its setup. Construct must run before Setup, because
 * it supplies the events to which Setup subscribes.
 */
using System.Collections;
using R3;

namespace Tovlin.Unopened.Windows;

/// <summary>A window in place of an advert, which closes by itself within a second.</summary>
public sealed class AdWindowView : TypedViewWithCloseButton
{
    private Events _events = null!;
    private bool _isAdLoaded;

    public override ViewType Type => TovlinViewType.AdWindowView;

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        _events = context.Events;
    }

    public override IEnumerator Setup(ViewData data)
    {
        yield return base.Setup(data);
        Collector.Add(_events.Lifecycle.OnSecondTick.Where(_ => !_isAdLoaded).Subscribe(_ =>
        {
            // Set before CloseView, so that the filter drops further ticks while the window
            // closes.
            _isAdLoaded = true;
            CloseView();
        }));
    }
}

public sealed class AdWindowViewData : ViewData
{
    public string ContentType = "";
}
