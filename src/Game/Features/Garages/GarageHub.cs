namespace Tovlin.Features.Garages;

/// <summary>The cars, for everybody else, and the ways into their two windows.</summary>
public sealed class GarageHub : IHub
{
    public const int AllCategories = -1;

    /// <summary>No job is meant: the first car of the chapter is.</summary>
    public const int AnyLevel = -1;

    /// <summary>The window that comes covers the one that goes.</summary>
    internal const int ChangeMs = 500;

    private GarageService _garage = null!;
    private GarageListScreenService _listScreen = null!;
    private GarageScreenService _screen = null!;

    public void Init(Context context)
    {
        _garage = context.Services.Garage;
        _listScreen = context.Services.GarageListScreen;
        _screen = context.Services.GarageScreen;
    }

    public bool IsBought(string id) => _garage.IsBought(id);

    public void Buy(GaragePrototype car) => _garage.Buy(car);

    /// <summary>Shows all cars, from those of the present chapter on.</summary>
    public void ShowList() => _listScreen.Show();

    public void ShowList(GaragePrototype car) => _listScreen.Show(car);

    /// <param name="category">A chapter, or <see cref="AllCategories"/>.</param>
    /// <param name="level">The job whose car is looked for, or <see cref="AnyLevel"/>.</param>
    public void ShowList(int category, int level) => _listScreen.Show(category, level);

    /// <summary>Shows one car as large as it deserves.</summary>
    public void ShowGarage(GaragePrototype car) => _screen.Show(car);

    public void ShowGarage(int category, int level) => _screen.Show(category, level);

    /// <summary>From the list to one of its cars.</summary>
    public void GoToCar(GaragePrototype car) => Change(_listScreen, _screen, () => _screen.Show(car)).Forget("going to a car");

    /// <summary>From a car back to its place in the list.</summary>
    public void GoToList(GaragePrototype car) => Change(_screen, _listScreen, () => _listScreen.Show(car)).Forget("going back to all cars");

    private static async Task Change(BaseScreenService2 from, BaseScreenService2 to, Action show)
    {
        // A quick player is back before it has gone.
        await to.WaitFor(ShowProcessType.Hidden);
        show();
        await Flow.Delay(ChangeMs);
        await from.HideAsync();
    }
}
