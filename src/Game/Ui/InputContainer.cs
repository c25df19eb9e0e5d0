namespace Tovlin.Ui;

/// <summary>The data of input.</summary>
[Pending("input")]
public sealed class InputContainer
{
    public sealed class Dynamic
    {
    }
}
