namespace Tovlin.Engine.Input;

/// <summary>The shape of the mouse pointer.</summary>
public enum PointerShape
{
    Arrow,

    /// <summary>Over things that can be pressed.</summary>
    Hand,

    /// <summary>Over text that can be edited.</summary>
    Beam,
}

/// <summary>Gives the mouse pointer a shape while it is over this object.</summary>
public interface IPointerShaper
{
    PointerShape PointerShape { get; }
}
