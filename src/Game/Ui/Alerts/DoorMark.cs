namespace Tovlin.Ui.Alerts;

/// <summary>
/// The mark on a door at the side. It stays as long as something there only has to be taken. Where it merely invites, who has looked
/// in knows, so it rests until that has changed.
/// </summary>
public sealed class DoorMark : Behaviour
{
    /// <summary>What waits behind the door costs money or time, so he may well leave it there.</summary>
    public bool Invites;

    public void Wake() => Object.GetOrAdd<Group>().Alpha = 1;

    protected override void OnWake()
    {
        if (Invites && GetInParents<Button>() is { } door)
            door.SceneClicked += Rest;
    }

    /// <summary>Also called when a page covers the whole screen; the mark itself is still on then.</summary>
    protected override void OnDisabled()
    {
        if (!Object.ActiveSelf)
            Wake();
    }

    private void Rest() => Object.GetOrAdd<Group>().Alpha = 0;
}
