namespace Tovlin.Screens.Markets;

/// <summary>A cell that knows which row of its list it shows.</summary>
public interface IDataIndex
{
    int DataIndex { get; set; }
}
