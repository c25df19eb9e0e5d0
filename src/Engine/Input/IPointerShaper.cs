namespace Tovlin.Engine.Input;

/// <summary>How the mouse pointer looks.</summary>
public enum PointerShape
{
    Arrow,

    /// <summary>Over things that can be pressed.</summary>
    Hand,

    /// <summary>Over text that can be written.</summary>
    Beam,
}

/// <summary>Gives the mouse pointer a shape while it is over this object.</summary>
public interface IPointerShaper
{
    PointerShape PointerShape { get; }
}
