/*
 * Checks three small rules: how a setting's loosely typed value is converted, where the limits
 * between memory sizes lie, and when waiting tokens let a window open. Failed conversions return a
 * default and are counted through the log, so the order of the calls in the first test matters.
 */
namespace Tovlin.Game.Tests.Core;

public class SettingEntryTests
{
    [Fact]
    public void Settings_are_read_as_the_requested_type()
    {
        using var log = new LogBook();
        var rows = TableJson.ReadList<GeneralSettingPrototype>("settings", """
            [{"ID": "a", "Value": 5}, {"ID": "b", "Value": "[1, 2]"}, {"ID": "c", "Value": {"ID": "x", "Value": true}},
             {"ID": "d", "Value": [{}]}]
            """)!;
        Assert.Equal(5f, rows.GetBuyId("a")!.GetValue<float>());
        // The value of b is a string that itself contains JSON, and it is parsed a second time to
        // get the array.
        Assert.Equal([1, 2], rows.GetBuyId("b")!.GetArray<int>()!);
        var flag = rows.GetBuyId("c")!.GetValue<GeneralSettingPrototype>()!;
        Assert.Equal(true, flag.Value);
        Assert.Empty(log.Errors);
        Assert.Null(rows.GetBuyId("d")!.GetArray<int>());
        Assert.Single(log.Errors);
        Assert.False(flag.GetValue<bool>());
        Assert.Null(new GeneralSettingPrototype { Value = "abc" }.GetValue<string>());
        Assert.Equal([7], new GeneralSettingPrototype { Value = new List<int> { 7 } }.GetArray<int>()!);
        // One error came from row d; the three conversions after it add three more.
        Assert.Equal(4, log.Errors.Count());

        // The result follows the order of the rows, not that of the ids, and an id given twice
        // repeats its row.
        Assert.Equal(["a", "b", "b"], rows.SelectBy(["b", "a", "b"]).Select(r => r.ID));
        Assert.Equal(["c", "d"], rows.SelectWhereNotInList(["b", "a"]).Select(r => r.ID));
    }

    /// <summary>
    /// Lower limits belong to the larger size: 1499 is Low and 1500 is Medium.
    /// </summary>
    [Theory]
    [InlineData(1499, RamCapacity.Low)]
    [InlineData(1500, RamCapacity.Medium)]
    [InlineData(2499, RamCapacity.Medium)]
    [InlineData(2500, RamCapacity.High)]
    public void Machines_are_sorted_into_three_sizes_of_memory(int megabytes, RamCapacity ram) =>
        Assert.Equal(ram, DeviceInfoManager.RamOf(megabytes));

    [Fact]
    public void Windows_wait_while_any_delay_token_that_is_not_disposed_holds_them_back()
    {
        var (busy, gone, done) = (new DelayToken(true, "a film"), new DelayToken(true, ""), new DelayToken(false, ""));
        var changes = 0;
        gone.onChange = () => changes++;
        gone.Dispose();
        Assert.Equal(2, changes);

        List<IDisposableToken> tokens = [busy, gone, done];
        // The question also changes the list: the disposed token is removed, while done stays
        // because it is finished but not disposed. Only busy holds the answer at false.
        Assert.False(tokens.AreDoneAndRemoveDisposed());
        Assert.Equal([busy, done], tokens);
        busy.IsNotDone = false;
        Assert.True(tokens.AreDoneAndRemoveDisposed());
    }
}
