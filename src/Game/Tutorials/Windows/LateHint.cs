namespace Tovlin.Tutorials.Windows;

/// <summary>A text that fades in some seconds after its object was activated, as a help for players who hesitate.</summary>
public sealed class LateHint : Behaviour
{
    public float Delay = 2.5f;

    protected override void OnEnabled()
    {
        var group = Object.GetOrAdd<Group>();
        group.StopAnimations();
        group.Alpha = 0;
        group.FadeTo(1, 0.4f).After(Delay).Calmly();
    }
}
