namespace Tovlin.Features.Garages;

/// <summary>Access to the player's cars for other features, and the ways into the two windows of the garage.</summary>
public sealed class GarageHub : IHub
{
    public const int AllCategories = -1;

    /// <summary>Looks for the first car of the chapter instead of the car of a certain job.</summary>
    public const int AnyLevel = -1;

    /// <summary>How long the window that closes stays after the other has been opened on top of it.</summary>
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

    /// <summary>Shows the list of all cars, scrolled to the present chapter.</summary>
    public void ShowList() => _listScreen.Show();

    public void ShowList(GaragePrototype car) => _listScreen.Show(car);

    /// <param name="category">The chapter, or <see cref="AllCategories"/>.</param>
    /// <param name="level">The level of the job whose car is looked for, or <see cref="AnyLevel"/>.</param>
    public void ShowList(int category, int level) => _listScreen.Show(category, level);

    /// <summary>Shows a single car in the showroom.</summary>
    public void ShowGarage(GaragePrototype car) => _screen.Show(car);

    public void ShowGarage(int category, int level) => _screen.Show(category, level);

    /// <summary>Goes from the list to the showroom.</summary>
    public void GoToCar(GaragePrototype car) => Change(_listScreen, _screen, () => _screen.Show(car)).Forget("going to a car");

    /// <summary>Goes from the showroom back to the car's row in the list.</summary>
    public void GoToList(GaragePrototype car) => Change(_screen, _listScreen, () => _listScreen.Show(car)).Forget("going back to all cars");

    private static async Task Change(BaseScreenService2 from, BaseScreenService2 to, Action show)
    {
        // The other window may still be closing if the player goes back quickly.
        await to.WaitFor(ShowProcessType.Hidden);
        show();
        await Flow.Delay(ChangeMs);
        await from.HideAsync();
    }
}
