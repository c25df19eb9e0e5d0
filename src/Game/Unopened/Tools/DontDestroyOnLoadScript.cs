namespace Tovlin.Unopened.Tools;

/// <summary>Takes its object out of the scene that it came with, so that it outlives that scene.</summary>
public sealed class DontDestroyOnLoadScript : Behaviour
{
    protected override void OnWake() => Object.SetParent(null);
}
