/*
 * Creates all services without starting a whole game and checks by reflection that none was left
 * out, so a field added to Services is covered without a change here.
 */
namespace Tovlin.Game.Tests.App;

public class ServicesTests
{
    [Fact]
    public void All_services_exist_after_their_creation_and_GameApi_is_the_last_in_the_list()
    {
        using var world = new World();
        var context = new Context();
        var api = context.Api = new GameApi(context);
        api.CreateServices(
            new LoadingWindowService(), new MediationAdImplementation(context), new LocalizationService(context), world.Input);

        var services = context.Services;
        Assert.All(typeof(Services).GetFields(), f => Assert.NotNull(f.GetValue(services)));

        // Only the hub of the relations doesn't exist before they are switched on.
        Assert.Equal([nameof(GameApi.Relation)], typeof(GameApi).GetFields().Where(f => f.GetValue(api) is null).Select(f => f.Name));
        // Pins the order of the list: GameApi must come after the services it was created with.
        Assert.Same(api, services.List[^1]);
    }
}
