namespace Tovlin.Features.Garages;

[Pending("the garage's windows")]
public sealed class GarageHub : IHub
{
    public const int AllCategories = -1;

    private GarageService _garage = null!;

    public void Init(Context context) => _garage = context.Services.Garage;

    public bool IsBought(string id) => _garage.IsBought(id);

    public void Buy(GaragePrototype car) => _garage.Buy(car);

    public void ShowList(int category, int level) => _ = (category, level);
}
