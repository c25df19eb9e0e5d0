/*
 * Tests that preferences survive restarts, damaged files, failed writes, a second game on the
 * folder and a writer killed in mid-save. Restart stands for one orderly run of the game: it opens
 * the folder, uses the preferences, saves and lets the folder go. Log messages are collected for
 * the whole test, so a test can also demand silence. The listener sits on a static event and is
 * removed in Dispose.
 */
using System.Diagnostics;
using System.Security.Cryptography;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Storage;

namespace Tovlin.Engine.Tests.Storage;

public sealed class PreferencesTests : IDisposable
{
    private readonly TempFolder temp = new();
    private readonly List<string> log = [];

    public PreferencesTests() => Log.Written += Note;

    public void Dispose()
    {
        Log.Written -= Note;
        temp.Dispose();
    }

    [Fact]
    public void A_game_killed_while_writing_leaves_the_last_state_or_the_next()
    {
        var safe = 0;
        for (var round = 0; round < 8; round++)
        {
            safe = WriteUntilKilled(safe);
            using var folder = new DataFolder(temp.Path);
            var preferences = new Preferences(folder);
            var generation = preferences.GetInt("generation");
            // The kill can fall between a finished save and its report, so the file may be one
            // ahead of the last number printed, but never behind it.
            Assert.InRange(generation, safe, safe + 1);
            // Number and text must come from the same save: generation 27 goes with a million
            // times 'b', as 27 % 26 = 1.
            Assert.Equal(new((char)('a' + generation % 26), 1_000_000), preferences.GetText("life"));
            Assert.Empty(log);
        }

        Assert.True(safe > 8, "the writer hardly came to writing");
    }

    [Fact]
    public void Values_of_every_kind_outlive_the_game()
    {
        // More than three million characters, with quotes, backslashes, line breaks and a
        // character outside the basic plane.
        var big = string.Concat(Enumerable.Repeat("{\"name\":\"Zoë \\ 李\", \"emoji\":\"🙂\"}\n", 100_000));
        Restart(p =>
        {
            p.SetInt("int", int.MinValue);
            p.SetFloat("fraction", 0.1f);
            p.SetFloat("whole", 5);
            p.SetText("empty", "");
            p.SetText("big", big);
            p.SetInt("gone", 1);
            p.Delete("gone");
            // NaN is not stored; the 5 set before stays.
            p.SetFloat("whole", float.NaN);
        });
        Restart(p =>
        {
            Assert.Equal((int.MinValue, 0.1f, 5f), (p.GetInt("int"), p.GetFloat("fraction"), p.GetFloat("whole")));
            Assert.Equal("", p.GetText("empty", "other"));
            Assert.Equal(big, p.GetText("big"));
            Assert.Equal((false, 3), (p.Has("gone"), p.GetInt("gone", 3)));
            // A value of another kind counts as missing, so the fallback is returned.
            Assert.Equal(7, p.GetInt("big", 7));
        });
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"generation\": 12, \"li")]
    [InlineData("[1, 2]")]
    [InlineData("\0\0\0\0")]
    public void An_unreadable_file_is_set_aside_and_the_copy_before_it_is_used(string damage)
    {
        Restart(p => p.SetInt("coins", 1));
        // The second save keeps the first as the previous copy, which is why 1 and not 2 comes
        // back once the main file is damaged.
        Restart(p => p.SetInt("coins", 2));
        File.WriteAllText(temp["preferences.json"], damage);

        Restart(p =>
        {
            Assert.Equal(1, p.GetInt("coins"));
            p.SetInt("coins", 3);
        });
        Assert.Equal(damage, File.ReadAllText(temp["preferences.unreadable-1.json"]));
        Assert.Contains(log, l => l.Contains(temp["preferences.unreadable-1.json"]));
        Restart(p => Assert.Equal(3, p.GetInt("coins")));
    }

    [Fact]
    public void A_game_that_ends_before_it_has_started_touches_no_file()
    {
        File.WriteAllText(temp["preferences.json"], "{\"gene");
        File.WriteAllText(temp["preferences.json.previous"], "{}");
        // Without EndTrial, neither 25 seconds of running nor the disposal may write, and the
        // damaged file isn't set aside either.
        using (var world = new World(new() { DataFolder = temp.Path }))
            world.Run(25);
        Assert.Equal("{\"gene", File.ReadAllText(temp["preferences.json"]));
        Assert.Equal("{}", File.ReadAllText(temp["preferences.json.previous"]));
    }

    [Fact]
    public void Values_that_cannot_be_written_are_kept_logged_once_and_written_later()
    {
        using var world = new World(new() { DataFolder = temp.Path });
        world.Preferences.EndTrial();
        // A folder with the name of the file that is written first makes saving fail. The retries
        // during the next 25 seconds add no second message, and once the folder is gone a retry
        // within 11 seconds succeeds without a call to Flush.
        var obstacle = Directory.CreateDirectory(temp["preferences.json.new"]);
        world.Preferences.SetInt("coins", 5);
        Assert.False(world.Preferences.Flush());
        world.Run(25);
        Assert.Single(log);

        obstacle.Delete();
        world.Run(11);
        Assert.Contains("\"coins\": 5", File.ReadAllText(temp["preferences.json"]));
    }

    [Fact]
    public void A_second_game_on_the_same_folder_reads_and_never_writes()
    {
        Restart(p => p.SetInt("coins", 1));
        using var first = new DataFolder(temp.Path);
        using (var second = new DataFolder(temp.Path))
        {
            Assert.Equal((false, true), (first.IsHeldElsewhere, second.IsHeldElsewhere));
            var preferences = new Preferences(second);
            Assert.Equal(1, preferences.GetInt("coins"));
            preferences.SetInt("coins", 99);
            // Even after the first game lets go, the second doesn't take over: it read its values
            // while another could still write, so Flush goes on returning false.
            first.Dispose();
            preferences.EndTrial();
            Assert.False(preferences.Flush());
        }

        Restart(p => Assert.Equal(1, p.GetInt("coins")));
    }

    private void Note(LogEntry entry) => log.Add(entry.Text);

    /// <summary>
    /// Flush must succeed, so this works only while nobody else holds the folder. The folder is
    /// released on return, and the next call reads from the disk.
    /// </summary>
    private void Restart(Action<Preferences> use)
    {
        using var folder = new DataFolder(temp.Path);
        var preferences = new Preferences(folder);
        preferences.EndTrial();
        use(preferences);
        Assert.True(preferences.Flush());
    }

    /// <summary>Lets another process save preferences, kills it, and returns the number of the last save that it reported.</summary>
    private int WriteUntilKilled(int safe)
    {
        var start = new ProcessStartInfo(Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet")
        {
            ArgumentList = { typeof(Program).Assembly.Location, temp.Path },
            RedirectStandardOutput = true,
        };
        using var writer = Process.Start(start)!;

        // The writer has saved twice, however slow the machine is, before it is killed at a random moment.
        var first = writer.StandardOutput.ReadLine() + "\n" + writer.StandardOutput.ReadLine();
        // Serves as a pause of 0 to 59 ms, so the kill can hit a save at different points.
        writer.WaitForExit(RandomNumberGenerator.GetInt32(60));
        writer.Kill();
        // Output still in the pipe can be read after the kill; its last line is the newest save
        // reported.
        var lines = (first + "\n" + writer.StandardOutput.ReadToEnd()).Split('\n', StringSplitOptions.RemoveEmptyEntries);
        // Waits until the process is really gone, so that it no longer holds the folder when the
        // test opens it.
        writer.WaitForExit();
        return lines.Length > 0 ? int.Parse(lines[^1]) : safe;
    }
}
