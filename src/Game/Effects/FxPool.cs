using System.Numerics;

namespace Tovlin.Effects;

/// <summary>A pool of effects that are made from one template.</summary>
/// <param name="liesOnTop">Whether an effect that leaves the pool moves to the centre of its parent and above its siblings.</param>
internal sealed class FxPool<T>(string template, bool liesOnTop = true) : Pool.Generic<T>
    where T : Component
{
    /// <summary>Takes an effect back. Throws if it is back already, because the pool would then hand it out twice.</summary>
    public void Release(T fx)
    {
        if (!Active.Contains(fx))
            throw new InvalidOperationException($"an effect {template} has come back already");
        ReturnToPool(fx);
    }

    protected override T CreateInternal(SceneObject parent) => World.Current.Views.Create($"effects/{template}", parent).Get<T>()
        ?? throw new InvalidOperationException($"the effect {template} has no {typeof(T).Name}");

    protected override void OnInstanciated(T instance)
    {
        if (!liesOnTop)
            return;
        instance.Placement.LocalPosition = Vector3.Zero;
        instance.Object.MoveLast();
    }
}
