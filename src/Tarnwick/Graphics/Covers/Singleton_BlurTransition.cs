/*
 * Registers the cover twice: as UI_BlurTransitionSimple and as its own type, which TabSwitchEffect
 * asks for when it has no cover.
 */
namespace Tarnwick.Graphics.Covers;

/// <summary>The shared cover above all windows.</summary>
public sealed class Singleton_BlurTransition : UI_BlurTransitionSimple, Singleton.ITwSingleton
{
    public string InspectedCategory => "Engine Services";

    protected override void OnWake()
    {
        base.OnWake();
        Singleton.Collector.RegisterService<UI_BlurTransitionSimple>(this);
        Singleton.Collector.RegisterService(this);
    }
}
