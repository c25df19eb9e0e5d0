namespace Tovlin.Ui.Alerts;

/// <summary>
/// The mark on a door at the side. Who has looked in knows what waits there, so it rests from then on, until that was taken and
/// something new waits.
/// </summary>
public sealed class DoorMark : Behaviour
{
    protected override void OnWake()
    {
        if (GetInParents<Button>() is { } door)
            door.SceneClicked += Rest;
    }

    /// <summary>Also called when a page covers the whole screen; the mark itself is still on then.</summary>
    protected override void OnDisabled()
    {
        if (!Object.ActiveSelf)
            Object.GetOrAdd<Group>().Alpha = 1;
    }

    private void Rest() => Object.GetOrAdd<Group>().Alpha = 0;
}
