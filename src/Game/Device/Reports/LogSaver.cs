using System.IO.Compression;
using System.Text;

namespace Tovlin.Device.Reports;

public interface ILogSaver
{
    /// <summary>Saves a report. Returns the path of its file.</summary>
    string SaveLogFile(IssueType issueType, string text);
}

/// <summary>Packs reports into the player's folder. The name of a file tells the build, the date and the reason.</summary>
public sealed class LogSaver : ILogSaver
{
    public int LogFileCounter { get; private set; }

    public string SaveLogFile(IssueType issueType, string text)
    {
        LogFileCounter++;
        var (files, today) = (World.Current.Files, Time.LocalNow);
        var name = $"{CurrentBundleVersion.Version}_{CurrentPlatform.Type}_{CurrentBuildType.buildType}_{today.Month}_{today.Day}_"
            + $"_{LogFileCounter}_{issueType}.text.gz";
        files.WriteBytes(name, Pack(text));
        return Path.Combine(files.Path ?? "", name);
    }

    private static byte[] Pack(string text)
    {
        using var packed = new MemoryStream();
        using (var packer = new GZipStream(packed, CompressionMode.Compress))
            packer.Write(Encoding.UTF8.GetBytes(text));
        return packed.ToArray();
    }
}
