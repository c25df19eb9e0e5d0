namespace Tovlin.Developer;

/// <summary>The game's own page in the developer window.</summary>
public sealed class InspectorMainPage : InspectorMainPageBase
{
    private InspectorCheatPage? _cheat;

    public override void Load() => _cheat = new();

    public override void Inspect() => "Cheats".TaviLabel().Enter_Inspect(_cheat, ref _inspectedPage, 100).Nl();
}
