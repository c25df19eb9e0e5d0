namespace Tovlin.App;

/// <summary>Shows on the main screen what the player has gained or lost, and leads him to where things are sold.</summary>
public sealed partial class GameApi
{
    /// <summary>Closes the market after a purchase. Then the main screen shows the new thing, and the hero says something.</summary>
    /// <param name="viewType">The window in which something was bought. The markets for jobs and courses stay open.</param>
    public async Task HideActiveUi(ViewType? viewType)
    {
        Input.DisableTouch();
        try
        {
            await HideMarket(viewType);
        }
        finally
        {
            Input.EnableTouch();
        }

        if (_dynamicData.Character.UpdatedProperty.Count == 0)
            return;
        await ShowChangeProperty();
        await ShowCharacterDialog();
    }

    /// <summary>Shows new belongings on the main screen. While no life runs they wait, unless forced.</summary>
    /// <param name="force">Shows them even while no life runs.</param>
    /// <param name="animateCharacter">Has no effect: the hero always changes visibly.</param>
    public async Task ShowChangeProperty(bool force = false, bool animateCharacter = true)
    {
        _ = animateCharacter;
        var character = _dynamicData.Character;
        if (character.UpdatedProperty.Count == 0 || !(force || _dynamicData.GameApi.IsGameCycleActive))
            return;
        character.IsChangePropertyInProcess.Value = true;
        BaseElementPrototype[] changed = [.. character.UpdatedProperty];
        character.UpdatedProperty.Clear();
        try
        {
            foreach (var item in changed)
            {
                await ShowOnMainScreen(item.Type, item);
                if (item.Type.IsEnvironment() && item.ID.IsValid())
                    Services.MainScreenService.Enjoy(item.Type);
            }
        }
        catch (Exception e)
        {
            // The hero owns the things anyway. They appear when the main screen is next shown.
            Log.Info($"New things could not be shown on the main screen: {e}");
        }
        finally
        {
            character.IsChangePropertyInProcess.Value = false;
        }
    }

    /// <summary>Lets the hero say one of the phrases that wait.</summary>
    public async Task ShowCharacterDialog(Action? onComplete = null)
    {
        var waiting = _dynamicData.Character.NextCharacterMainMenuDialog;
        try
        {
            if (waiting.Count > 0)
            {
                var (type, phrase) = waiting.First();
                waiting.Remove(type);
                _dynamicData.Character.SpokenPhrase = phrase;

                // Phrases of other features come in a row, so they close by themselves instead of waiting for a tap.
                await (type == PhraseType.Custom
                    ? Persona.DaskSay(phrase.Phrase, Flow.Delay((int)phrase.AutocloseTimerMs))
                    : Persona.DaskSay(phrase));
            }
        }
        finally
        {
            _dynamicData.Character.SpokenPhrase = null;

            // Called even after a failure: a caller that waits for the end would keep the hero silent for the rest of his life.
            onComplete?.Invoke();
        }
    }

    /// <summary>Shows on the main screen what the hero has left after a loss.</summary>
    public async Task OnLooseProperty(IEnumerable<PropertyType> types)
    {
        if (!_dynamicData.GameApi.IsGameCycleActive)
            return;
        foreach (var type in types.Where(type => type.IsEnvironment()))
            await ShowOnMainScreen(type, CurrentItem(type));
    }

    /// <summary>Opens the market where the player gets what he lacks.</summary>
    public async Task GoToEnvironmentMarket(PropertyType type, int level)
    {
        var tutorial = _dynamicData.Tutorial;
        tutorial.TutorialAllowed = false;
        Input.DisableTouch();
        try
        {
            await OpenMarket(type, level);
        }
        finally
        {
            Input.EnableTouch();
            tutorial.TutorialAllowed = true;
        }
    }

    public void ShowEnvironment(PropertyType type) => Services.EnvironmentScreen.Show(type, 0);

    public Task UpdateRelationsOnMainScreen(Image image, string key) => Services.RelationAnimation.UpdateOnMainScreen(image, key);

    /// <summary>Updates a partner who stands on the stage as a figure.</summary>
    public Task UpdateRelationsOnMainScreen(RelationAnimationController figure, string key) => Services.RelationAnimation.Init(figure, key);

    public void UpdateDaskAnimation(DaskAnimationController controller) => Services.DaskAnimationService.Update(controller);

    private async Task HideMarket(ViewType? viewType)
    {
        if (viewType is null || viewType.Equals(TovlinViewType.WorkMarketWindowView) || viewType.Equals(TovlinViewType.EducationWindowView))
            return;
        if (viewType.Equals(TovlinViewType.WorkScreenWindowView))
            await Services.WorkScreen.HideAsync();
        else if (viewType.Equals(TovlinViewType.EnvironmentScreenWindowView))
            await Services.EnvironmentScreen.HideAsync();
        else
            Ui.Hide(viewType);
    }

    /// <summary>Shows this belonging on the main screen. Food isn't shown there.</summary>
    private Task ShowOnMainScreen(PropertyType type, BaseElementPrototype item) => type switch
    {
        PropertyType.Home => Services.MainScreenService.SwitchHome(item),
        PropertyType.Clothes => Services.MainScreenService.SwitchClothes(item, withDisappear: true),
        PropertyType.Transport => Services.MainScreenService.SwitchTransport(item, withDisappear: true),
        PropertyType.Relations => Services.MainScreenService.SwitchRelation(item, withDisappear: true),
        _ => Task.CompletedTask,
    };

    private async Task OpenMarket(PropertyType type, int level)
    {
        switch (type)
        {
            case PropertyType.Home or PropertyType.Clothes or PropertyType.Transport or PropertyType.Food:
                await Services.EnvironmentScreen.ShowAsync(type, level);
                break;
            case PropertyType.Relations:
                ShowEnvironment(type);
                break;
            case PropertyType.Education when Trigger.IsEducationUnlocked():
                var course = _static.Education.Repository.List.Find(row => row.Level == level);
                await Services.EducationScreen.ShowAsync(course?.ID ?? $"{level}");
                break;
            case PropertyType.Health or PropertyType.Joy:
                await Services.HealthJoyScreen.ShowAsync(type);
                break;
            case PropertyType.Garage:
                Garage.ShowList(GarageHub.AllCategories, level);
                break;
            case PropertyType.Strength:
                Gym.Show();
                break;
        }
    }
}
