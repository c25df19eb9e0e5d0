namespace Tovlin.Unopened.Tools;

/// <summary>Removes its object from its parent, so that it isn't destroyed with the scene.</summary>
public sealed class DontDestroyOnLoadScript : Behaviour
{
    protected override void OnWake() => Object.SetParent(null);
}
