/*
 * Shows one reward of a booster as a row. Setup looks up the prototype by type and id, then fills
 * and shows either the job part, with a salary, or the property part, with an icon. Construct must
 * come first, since it stores the services that Setup reads.
 */
namespace Tovlin.Unopened.Offers;

/// <summary>A row for something that a booster contains: a job with its salary, or another property.</summary>
public sealed class BoosterPropertyNode : GameBehaviour
{
    public Image propertyIcon = null!;
    public Label propertyName = null!;
    public Label workSalary = null!;
    public SceneObject workContainer = null!;
    public SceneObject propertyContainer = null!;

    private Services _services = null!;

    public override void Construct(GameApi api, Context context) => _services = api.Services;

    public void Setup(WorkBoosterRewardData data)
    {
        // A type without a list and a list without this id both end here, and the row keeps its
        // former content.
        if (_services.TypedPrototypeProvider.GetPropertyPrototypes(data.PropertyType)?.Find(row => row.ID == data.Id) is not { } item)
        {
            Log.Error("MissingProperty");
            return;
        }

        var isJob = item is WorkPropertyPrototype;
        if (item is WorkPropertyPrototype job)
            workSalary.Text = CurrencyUtils.Display(job.Monthly);
        else
            _services.Sprites.SetCategorySprite(propertyIcon, data.PropertyType);
        workContainer.SetActive(isJob);
        propertyContainer.SetActive(!isJob);
        propertyName.Text = Text(item.Title);
    }
}
