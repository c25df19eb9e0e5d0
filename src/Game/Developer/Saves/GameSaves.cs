namespace Tovlin.Developer.Saves;

/// <summary>One file that holds a saved game.</summary>
public sealed record GameSaveEditor(string Name, string Path);

/// <summary>Names the method that is called when an item of the list is picked.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ListItemSelectorAttribute(string setSelectedMethod) : Attribute
{
    public string SetSelectedMethod { get; } = setSelectedMethod;
}

/// <summary>Lists the saved games in a folder and lets a developer pick one. It never writes or removes a save.</summary>
public sealed class GameSaves : ITAVI
{
    public bool OverrideFolder;
    public string SavesFolder = World.Current.Files.FullPath("Saves");

    [ListItemSelector(nameof(SetSelected))]
    public List<GameSaveEditor> Saves = [];

    /// <summary>The path of the picked file.</summary>
    public string? SelectedSave;

    private string _newName = "";

    /// <summary>Picks a save by its index. An index outside the list picks none.</summary>
    public void SetSelected(int index) => SelectedSave = Saves.ElementAtOrDefault(index)?.Path;

    public List<GameSaveEditor> GetListOfSaves() =>
    [
        .. from file in Directory.CreateDirectory(SavesFolder).EnumerateFiles()
           where file.FullName.Contains("global", StringComparison.Ordinal)
           select new GameSaveEditor(Path.GetFileNameWithoutExtension(file.Name), file.FullName),
    ];

    public void RefreshSaves() => Saves = GetListOfSaves();

    /// <summary>
    /// Lists the saves while the game's save has this prefix, then restores its usual name. Writes no save, despite its name.
    /// </summary>
    public void CreateSave(string name)
    {
        var save = ApplicationRoot.Context!.Services.Save;
        save.SetNewPaths($"{name}_{save.GlobalDataPath}");
        try
        {
            RefreshSaves();
        }
        finally
        {
            save.ResetPaths();
        }
    }

    public void Inspect()
    {
        "Folder".TaviLabel(60).Edit(ref SavesFolder);
        Icon.Refresh.Click(RefreshSaves).Nl();
        "Name".TaviLabel(60).Edit(ref _newName);
        Icon.Create.Click(() => CreateSave(_newName), nameof(CreateSave)).Nl();
        foreach (var (index, save) in Saves.Index())
        {
            var isPicked = save.Path == SelectedSave;
            if ((isPicked ? Icon.Active : Icon.InActive).Click(save.Path) | save.Name.TaviLabel().ClickLabel().Nl())
                SetSelected(isPicked ? -1 : index);
        }
    }
}
