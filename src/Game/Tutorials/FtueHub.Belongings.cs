namespace Tovlin.Tutorials;

/// <content>What the hero buys and loses during the opening, in reality or only in the picture.</content>
public sealed partial class FtueHub
{
    private string _lostCar = "";

    public EnvironmentDynamic? Environment(PropertyType type, string id) =>
        _dynamic.Environment[type].All.FirstOrDefault(item => item.ID == id);

    /// <summary>
    /// Lets the player choose one of two items and pays with the hero's money of the first scene. Only the picture changes.
    /// </summary>
    public async Task BuyProperty(PropertyType type, string first, string second, FtueMoney ftueMoney)
    {
        if (await Choose(type, first, second) is not { } chosen)
            return;
        if (type == PropertyType.Transport)
            _lostCar = chosen.Key;
        ftueMoney.Money -= _services.Environment.GetCost(chosen);
        await _services.FtueWindow.DoMoney(ftueMoney.Money, withScale: true);
        await ChangeProperty(type, chosen.ID, withScale: true);
    }

    /// <summary>Lets the player choose one of two items and really buys it.</summary>
    public async Task BuyProperty(PropertyType type, string first, string second)
    {
        if (await Choose(type, first, second) is { } chosen)
            await ChangePropertyImpl(chosen);
    }

    /// <summary>Changes only the picture. If no item has this id, the hero's partner or vehicle disappears.</summary>
    public Task ChangeProperty(PropertyType type, string id, bool withScale)
    {
        var key = Environment(type, id)?.Key ?? "";
        _api.Audio.PlaySoundCashSpent();
        return type switch
        {
            PropertyType.Home => SwitchHome(withScale, key),
            PropertyType.Transport => SwitchTransport(key),
            PropertyType.Relations => SwitchRelation(key),
            PropertyType.Clothes => SwitchClothes(key),
            _ => Task.CompletedTask,
        };
    }

    /// <summary>Buys an item. Unused.</summary>
    public Task ChangeProperty2(PropertyType type, string first)
    {
        var item = Item(type, first);
        _api.Audio.PlaySoundCashSpent();
        return ChangePropertyImpl(item);
    }

    public Task ChangePropertyImpl(EnvironmentDynamic result)
    {
        _api.BuyProperty(result.Prototype);
        return _api.ShowChangeProperty(force: true, animateCharacter: false);
    }

    /// <summary>Takes the hero's present item away. Unused.</summary>
    public Task RemoveProperty(PropertyType type)
    {
        _services.Environment.Loose(type);
        _dynamic.Character.UpdatedProperty.Add(_dynamic.Environment[type].Current.Prototype);
        return _api.ShowChangeProperty(force: true, animateCharacter: false);
    }

    public Task SwitchHome(bool withScale, string key) =>
        withScale ? _services.MainScreenService.SwitchHome(key) : _services.MainScreenService.SwitchHomeFtue(key);

    public Task SwitchClothes(string key) => _services.MainScreenService.SwitchClothes(key, withDisappear: true);

    public Task SwitchRelation(string key) => _services.MainScreenService.SwitchRelation(key, withDisappear: true);

    public Task SwitchTransport(string key) => _services.MainScreenService.SwitchTransport(key, withDisappear: true);

    private EnvironmentDynamic Item(PropertyType type, string id) =>
        Environment(type, id) ?? throw new InvalidDataException($"There is no {type} with the id {id}");

    private Task<EnvironmentDynamic?> Choose(PropertyType type, string first, string second) =>
        _services.ChooseTwoProperty.Show(Item(type, first), Item(type, second));
}
