/*
 * Checks the device's identity and session count across restarts on one data folder, and which
 * addresses, mails and folders the links accept. LastOpened shows the exact address that a link
 * call produced.
 */
using Tovlin.Engine.Tests.Storage;

namespace Tovlin.Engine.Tests.Services;

public class DeviceTests
{
    [Fact]
    public void The_device_keeps_its_id_and_counts_its_sessions()
    {
        using var temp = new TempFolder();
        var ids = new HashSet<string>();
        for (var session = 1; session <= 3; session++)
        {
            using var world = new World(new() { DataFolder = temp.Path });
            // Lets this session's values reach the disk; the next world reads the id and the count
            // from there.
            world.Preferences.EndTrial();
            ids.Add(world.Device.Id);
            Assert.Equal(session, world.Device.SessionCount);
        }

        Assert.Single(ids);
    }

    /// <summary>
    /// A null means refused: Open returns false and LastOpened stays unset.
    /// </summary>
    [Theory]
    [InlineData("https://example.com/a b?x=ü", "https://example.com/a%20b?x=%C3%BC")]
    [InlineData("http://example.com", "http://example.com/")]
    [InlineData("file:///etc/passwd", null)]
    [InlineData("javascript:alert(1)", null)]
    [InlineData("/bin/sh", null)]
    [InlineData("other://run/1", null)]
    [InlineData("", null)]
    public void Only_web_addresses_open_as_links(string address, string? opened)
    {
        using var world = new World();
        Assert.Equal(opened is not null, world.Links.Open(address));
        Assert.Equal(opened, world.Links.LastOpened);
    }

    [Fact]
    public void Mails_are_escaped_and_only_folders_that_exist_are_shown()
    {
        using var world = new World();
        using var temp = new TempFolder();
        Assert.True(world.Links.Mail("help@example.com?cc=x", "A & B", "Hi\nthere"));
        // The ? and = of the recipient are escaped too, so it can't add a cc field of its own.
        Assert.Equal("mailto:help@example.com%3Fcc%3Dx?subject=A%20%26%20B&body=Hi%0Athere", world.Links.LastOpened);
        Assert.True(world.Links.OpenFolder(temp.Path));
        Assert.False(world.Links.OpenFolder(temp["missing"]));
        // The refused folder leaves LastOpened at the one before it.
        Assert.Equal($"file://{temp.Path}/", world.Links.LastOpened);
    }
}
