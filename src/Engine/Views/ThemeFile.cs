using Tovlin.Engine.Diagnostics;

namespace Tovlin.Engine.Views;

/// <summary>Keeps the theme and reads it again when its file has changed.</summary>
internal sealed class ThemeFile(World world)
{
    private readonly string path = Path.Combine(world.Options.AssetsFolder, ThemeReader.File);
    private Theme? current;
    private DateTime written;

    public Theme Current
    {
        get
        {
            if (current is null)
                Refresh();
            return current!;
        }
    }

    public IReadOnlyList<ViewProblem> Problems { get; private set; } = [];

    public void Refresh()
    {
        // A missing file has a date too, so it is reported only once.
        var now = FileDate.Of(path);
        if (current is not null && now == written)
            return;
        written = now;
        var problems = new List<ViewProblem>();
        current = Read(problems);
        Problems = problems;
        foreach (var problem in problems)
            Log.Error(problem.ToString());
    }

    private Theme Read(List<ViewProblem> problems)
    {
        try
        {
            return ThemeReader.Read(world, File.ReadAllText(path), problems);
        }
        catch (IOException e)
        {
            problems.Add(new(ThemeReader.File, 0, "everything looks plain: " + e.Message));
            return new(isPlain: true);
        }
    }
}
