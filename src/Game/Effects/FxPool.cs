using System.Numerics;

namespace Tovlin.Effects;

/// <summary>Effects of one template, used again and again.</summary>
/// <param name="liesOnTop">One that is taken begins in the middle, above all others.</param>
internal sealed class FxPool<T>(string template, bool liesOnTop = true) : Pool.Generic<T>
    where T : Component
{
    /// <summary>An effect that comes back twice would be handed out in the middle of its next flight.</summary>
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
