namespace Tovlin.Relations;

/// <summary>
/// Switches relations on. In the normal game they are off, and the partner is an item of the market. The developer window switches them on
/// until the game is closed.
/// </summary>
public sealed class RelationSwitch : IService
{
    private readonly Context _context;

    /// <summary>The saved relations. While relations are off, they are written back unchanged.</summary>
    private RelationContainer.Persistent _saved = new();

    public RelationSwitch(Context context)
    {
        _context = context;
        context.Events.SaveLoad.AfterDataLoaded += data => _saved = data.Relation;
        context.Events.SaveLoad.LoadAfterDeath += data => _saved = data.Relation;
        context.Events.SaveLoad.BeforeDataSave += data => data.Relation = _saved;
    }

    public RelationService? Service { get; private set; }

    public RelationScreenService? Screen { get; private set; }

    [DeveloperEntry]
    public void SwitchOn()
    {
        if (Service is not null)
            return;
        var (api, services) = (_context.Api, _context.Services);
        _context.StaticData.Relations.Config = World.Current.Resources.Config<RelationConfig>(nameof(RelationConfig));
        Service = new RelationService(_context).AddTo(services);
        Screen = new RelationScreenService(_context, api, api.Ui, services.EnvironmentScreen).AddTo(services);
        api.Relation = new RelationHub(Service).AddTo(api.Hubs);
        api.Relation.Init(_context);
        Service.OnLoad(new() { Relation = _saved });
        api.Relation.OnGameCycleStart();
    }

    public Task _OpenRelations()
    {
        SwitchOn();
        return Screen!.ShowAsyncInner(new RelationWindowView.Data());
    }

    public void _OpenPlayerScreen() => _context.Services.PlayerScreen.Show(new PlayerScreenService.PlayerScreenViewData());

    /// <param name="options">The options, separated by semicolons.</param>
    public async Task _OpenOptionChooser(string options = "Soup;Toast;Both")
    {
        var chosen = await _context.Services.ChooseOption.Show(new() { ListData = [.. options.Split(';')], HaveCloseButton = true });
        Log.Info($"Option {chosen} was chosen");
    }
}
