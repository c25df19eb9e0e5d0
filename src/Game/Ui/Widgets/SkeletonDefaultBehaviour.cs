/*
 * Starts a figure on the first frame after it becomes active: OnFrame calls CustomEnable once,
 * which loads the figure, applies the remembered skin and starts the animation routine. Disabling
 * stops the routine, drops the figure's data and clears the flag, so the next active frame starts
 * all over.
 */
using System.Collections;

namespace Tovlin.Ui.Widgets;

/// <summary>Loads a figure when it becomes visible, plays its entrance once and then its rest animation.</summary>
public sealed class SkeletonDefaultBehaviour : Behaviour
{
    private const float FadeTime = 0.1f;

    [Wired]
    private Figure _skeleton = null!;
    private Routine? _routine;
    private string _skin = "";
    private bool _enabled;

    /// <summary>The name of the figure to load.</summary>
    public string SkeletonDataRef { get; set; } = "";

    public string StartAnimation { get; set; } = "";

    public string RestAnimation { get; set; } = "";

    /// <summary>Sets the figure's clothes. If it isn't loaded yet, it gets them when it is.</summary>
    public void SetSkin(string skin)
    {
        _skin = skin;
        if (_skeleton.Data is not null)
            ApplySkin();
    }

    public async Task CustomEnable()
    {
        // The field stays set after Animate has ended, so a second call does nothing until
        // StopRoutine clears it.
        if (_routine is not null)
            return;
        await LoadSkeleton();
        ApplySkin();
        RunRoutine();
    }

    public Task LoadSkeleton()
    {
        if (SkeletonDataRef.Length == 0 || _skeleton.Data is not null)
            return Task.CompletedTask;
        // Made invisible before the source is set, so the figure fades in; the returned task
        // doesn't wait for the fade.
        _skeleton.Alpha = 0;
        _skeleton.Source = SkeletonDataRef;
        _skeleton.FadeTo(1, FadeTime);
        return Task.CompletedTask;
    }

    public void ApplySkin()
    {
        // With no skin name, or if SetSkin returns false, the current pose stays untouched.
        if (_skin.Length == 0 || !_skeleton.SetSkin(_skin))
            return;
        _skeleton.SetToSetupPose();
        _skeleton.UpdateNow();
    }

    public void RunRoutine()
    {
        StopRoutine();
        _routine = this.StartRoutine(Animate());
    }

    public void StopRoutine()
    {
        _routine?.Stop();
        _routine = null;
    }

    public void ReleaseSkeleton() => _skeleton.Data = null;

    protected override void OnFrame()
    {
        if (_enabled)
            return;
        // Set before the start, so a failed start isn't repeated on every frame.
        _enabled = true;
        CustomEnable().Forget("starting a figure");
    }

    protected override void OnDisabled()
    {
        StopRoutine();
        ReleaseSkeleton();
        _enabled = false;
    }

    private IEnumerator Animate()
    {
        var entrance = _skeleton.Play(StartAnimation);
        // Checks once per frame, so the looping rest animation begins only after the entrance is
        // complete.
        while (!entrance.IsComplete)
            yield return null;
        _skeleton.Play(RestAnimation, loop: true);
    }
}
