namespace Tovlin.Device.Server;

/// <summary>How long the server takes for one path, in milliseconds.</summary>
public sealed class MessageStatisticData
{
    private readonly long[] _historic = new long[5];
    private int _historicIndex;

    public MessageStatisticData(long first) => Append(first);

    public long Max { get; private set; }

    /// <summary>The average of the last five answers. Answers that are still missing count as 0.</summary>
    public int Average => (int)(_historic.Sum() / _historic.Length);

    public void Append(long milliseconds)
    {
        Max = Math.Max(Max, milliseconds);
        _historic[_historicIndex] = milliseconds;
        _historicIndex = (_historicIndex + 1) % _historic.Length;
    }
}
