using Tovlin.Engine.Services;

namespace Tovlin.Monetization.Adverts;

/// <summary>
/// The places from which adverts of one kind come. When one has none, the next is asked; the last one again and again, less and less often.
/// </summary>
internal sealed class AdUnits(IAdverts adverts, AdvertKind kind, IReadOnlyList<string> units)
{
    private const double SoonSeconds = 0.1;

    private int _current;
    private int _retryAttempt;

    public bool IsReady => units.Count > 0 && adverts.IsReady(kind, units[_current]);

    public void Load()
    {
        if (units.Count > 0)
            adverts.Load(kind, units[_current]);
    }

    public void Show(string placement) => adverts.Show(kind, units[_current], placement, "");

    public void OnLoaded() => _retryAttempt = 0;

    public void OnLoadFailed()
    {
        if (_current < units.Count - 1)
            _current++;
        else
            _retryAttempt++;
        LoadLater(_retryAttempt < 1 ? SoonSeconds : Math.Pow(2, Math.Min(5, _retryAttempt)));
    }

    /// <summary>After each showing the best place is asked first again.</summary>
    public void StartOver(double seconds = SoonSeconds)
    {
        (_current, _retryAttempt) = (0, 0);
        LoadLater(seconds);
    }

    private void LoadLater(double seconds) => Wait(seconds).Forget("loading an advert");

    private async Task Wait(double seconds)
    {
        await Flow.RealDelay(seconds * 1000);
        Load();
    }
}
