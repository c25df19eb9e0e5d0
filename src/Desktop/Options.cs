/*
 * Turns the command line into one record of settings. Read starts from defaults and walks the
 * arguments from left to right, replacing the record by a changed copy at each option, so the last
 * of several equal options wins. An option whose value is missing or unusable fails the condition
 * of its case and lands in the default case with the unknown ones, which shows the help and gives
 * exit code 2.
 */
using System.Globalization;
using Tovlin.Engine.Windowing;

namespace Tovlin.Desktop;

/// <summary>The options of the command line.</summary>
internal sealed record Options
{
    /// <summary>
    /// Read anew from the embedded resource at each use; only the help and error paths need it.
    /// </summary>
    private static string Help => new StreamReader(typeof(Options).Assembly.GetManifestResourceStream("help.txt")!).ReadToEnd().TrimEnd();

    public string DataFolder { get; init; } = "";

    public (int Width, int Height)? Size { get; init; }

    public string? Picture { get; init; }

    public string Link { get; init; } = "";

    public int? Notification { get; init; }

    public DrawingWay Drawing { get; init; }

    public bool IsDevelop { get; init; }

    /// <returns>Null if no game is to start. The exit code tells whether that was asked for.</returns>
    public static Options? Read(string[] args, out int exitCode)
    {
        exitCode = 0;
        var options = new Options { DataFolder = Engine.Storage.DataFolder.DefaultPath("Tovlin") };
        for (var i = 0; i < args.Length; i++)
        {
            // Null at the last argument; otherwise the next one, even if it starts with a dash.
            var value = i + 1 < args.Length ? args[i + 1] : null;
            switch (args[i])
            {
                case "--help" or "-h":
                    Notice.Show(Help);
                    return null;
                case "--memory" or "--opengl":
                    options = options with { Drawing = args[i] == "--memory" ? DrawingWay.Memory : DrawingWay.OpenGl };
                    continue;
                case "--develop":
                    options = options with { IsDevelop = true };
                    continue;
                case "--data" when value is { Length: > 0 }:
                    options = options with { DataFolder = Path.GetFullPath(value) };
                    break;
                case "--picture" when value is { Length: > 0 }:
                    options = options with { Picture = Path.GetFullPath(value) };
                    break;
                case "--link" when value is not null:
                    options = options with { Link = value };
                    break;
                case "--notification" when int.TryParse(value, CultureInfo.InvariantCulture, out var number):
                    options = options with { Notification = number };
                    break;
                case "--size" when ReadSize(value) is { } size:
                    options = options with { Size = size };
                    break;
                default:
                    // The spaces make only whole words match, so "--da" isn't taken for "--data".
                    var isKnown = args[i].StartsWith('-') && Help.Contains($" {args[i]} ", StringComparison.Ordinal);
                    var fault = isKnown ? $"\"{args[i]}\" needs a value as in this list." : $"There is no option \"{args[i]}\".";
                    Notice.ShowError($"{fault}\n\n{Help}");
                    exitCode = 2;
                    return null;
            }

            // Passes over the value just used. Flags skip this step with continue, or the argument
            // after them would be lost.
            i++;
        }

        return options;
    }

    private static (int Width, int Height)? ReadSize(string? text)
    {
        var parts = (text ?? "").Split('x');
        // "640x480" gives (640, 480), while "640", "640x480x2" and "0x480" give null.
        return parts.Length == 2 && int.TryParse(parts[0], out var width) && int.TryParse(parts[1], out var height) && width > 0
            && height > 0
            ? (width, height)
            : null;
    }
}
