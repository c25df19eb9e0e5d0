namespace Tovlin.Tutorials.Windows;

/// <summary>Words that only somebody sees who hesitates: they fade in a while after their object was switched on.</summary>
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
