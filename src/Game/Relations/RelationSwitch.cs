namespace Tovlin.Relations;

/// <summary>
/// In play the partner is an item of the market, and start-up leaves relations asleep. The developer window wakes them here,
/// until the game is closed.
/// </summary>
public sealed class RelationSwitch : IService
{
    private readonly Context _context;

    /// <summary>What the save knew of people. It is handed on untouched while they sleep.</summary>
    private RelationContainer.Persistent _sleeping = new();

    public RelationSwitch(Context context)
    {
        _context = context;
        context.Events.SaveLoad.AfterDataLoaded += data => _sleeping = data.Relation;
        context.Events.SaveLoad.LoadAfterDeath += data => _sleeping = data.Relation;
        context.Events.SaveLoad.BeforeDataSave += data => data.Relation = _sleeping;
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
        Service.OnLoad(new() { Relation = _sleeping });
        api.Relation.OnGameCycleStart();
    }

    public Task _OpenRelations()
    {
        SwitchOn();
        return Screen!.ShowAsyncInner(new RelationWindowView.Data());
    }

    public void _OpenPlayerScreen() => _context.Services.PlayerScreen.Show(new PlayerScreenService.PlayerScreenViewData());

    /// <param name="options">Parted by semicolons.</param>
    public async Task _OpenOptionChooser(string options = "Soup;Toast;Both")
    {
        var chosen = await _context.Services.ChooseOption.Show(new() { ListData = [.. options.Split(';')], HaveCloseButton = true });
        Log.Info($"Option {chosen} was chosen");
    }
}
