namespace Tovlin.Developer;

/// <summary>The main page of the developer window, shown once the game has loaded.</summary>
public interface IInspectorMainPage : ITAVI
{
    void Load();
}

/// <summary>Keeps the loaded main page, so that other pages can show it.</summary>
public sealed class ScriptableInspector : ITAVI
{
    private IInspectorMainPage? _mainPage;

    public void Load(IInspectorMainPage mainPage)
    {
        _mainPage = mainPage;
        mainPage.Load();
    }

    public void Inspect() => _mainPage?.Nested_Inspect();
}

/// <summary>Tells an editor to draw the main page.</summary>
[TAVI_Inspector_Override(typeof(ScriptableInspector))]
internal sealed class ScriptableInspectorDrawer : TAVI_Inspector_Override;

public class InspectorMainPageBase : IInspectorMainPage
{
    protected int _inspectedPage = -1;

    private bool _init;

    public void Init() => _init = true;

    public virtual void Load() => Init();

    public virtual void Inspect()
    {
        tavi.Nl();
        "Debug Tools".TaviLabel().IsEntered(ref _inspectedPage, 0).Nl().If_Entered(TwUtils.InspectAllUtils);
        if (!_init)
            "Not Initialized".TaviLabel().WriteWarning();
    }
}

/// <summary>Shown while no main page is loaded.</summary>
public sealed class InspectorForEditorOnly : ITAVI
{
    /// <summary>Meant for an authoring tool; this page doesn't use it.</summary>
    public BuildInfo? _inspectedBuildConfig;

    /// <inheritdoc cref="_inspectedBuildConfig"/>
    public bool _showForRelease;

    private int _inspectedStuff = -1;

    public void Inspect()
    {
        tavi.Nl();
        "Utils".TaviLabel().IsEntered(ref _inspectedStuff, 1).Nl().If_Entered(TwUtils.InspectAllUtils);
    }
}

/// <summary>An empty page, meant for a list of services. It only has the settings of that list.</summary>
public sealed class InspectorServicePage : ITAVI
{
    public readonly List<IService> _services = [];

    public readonly tavi.CollectionInspectorMeta _listMeta =
        new("Services", allowDeleting: false, showAddButton: false, showEditListButton: false, showDictionaryKey: false);

    public void Inspect() => tavi.Nl();
}
