namespace Tarnwick.Graphics.Covers;

/// <summary>
/// Changes the tab of a screen while a cover hides it. If several tabs are requested during a transition, only the last one is shown.
/// </summary>
public sealed class TabSwitchEffect
{
    private bool _firstFillDone;
    private bool _transitionInProgress;
    private int _latestRequestedValue;

    /// <summary>The cover to use; null takes the shared one above all windows.</summary>
    public UI_BlurTransitionSimple? BlurTransitionSimple { get; set; }

    public T CurrentTab<T>()
        where T : struct, Enum => TwGeneral.ToEnum<T>(_latestRequestedValue);

    public void SetTab<T>(T targetTabEnum, Action<T>? finalizeChange)
        where T : struct, Enum
    {
        var current = CurrentTab<T>();
        SetTab(ref current, targetTabEnum, finalizeChange);
    }

    /// <summary>Changes the tab. The first one is shown at once, without a cover.</summary>
    public void SetTab<T>(ref T currentTabEnum, T targetTabEnum, Action<T>? finalizeChange)
        where T : struct, Enum
    {
        if (_firstFillDone && currentTabEnum.Equals(targetTabEnum))
            return;
        currentTabEnum = targetTabEnum;
        _latestRequestedValue = Convert.ToInt32(targetTabEnum);
        if (_transitionInProgress)
            return;

        _transitionInProgress = true;
        if (_firstFillDone && FindCover() is { } cover)
            cover.Transition(Finish);
        else
            Finish();

        void Finish()
        {
            (_firstFillDone, _transitionInProgress) = (true, false);
            finalizeChange?.Invoke(CurrentTab<T>());
        }
    }

    private UI_BlurTransitionSimple? FindCover() =>
        BlurTransitionSimple = BlurTransitionSimple.OrNull() ?? Singleton.Get<Singleton_BlurTransition>().OrNull();
}
