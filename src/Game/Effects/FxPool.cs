using System.Numerics;

namespace Tovlin.Effects;

/// <summary>Effects of one template, used again and again. A new one lies on top of the others.</summary>
internal sealed class FxPool<T>(string template) : Pool.Generic<T>
    where T : Component
{
    protected override T CreateInternal(SceneObject parent) => World.Current.Views.Create($"effects/{template}", parent).Get<T>()
        ?? throw new InvalidOperationException($"the effect {template} has no {typeof(T).Name}");

    protected override void OnInstanciated(T instance)
    {
        instance.Placement.LocalPosition = Vector3.Zero;
        instance.Object.MoveLast();
    }
}
