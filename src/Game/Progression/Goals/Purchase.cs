namespace Tovlin.Progression.Goals;

/// <summary>What he saves up for.</summary>
/// <param name="Name">The key of its text.</param>
/// <param name="Price">Of all that still has to be bought for it.</param>
/// <param name="Picture">The key of its picture.</param>
/// <param name="Type">The market that has it.</param>
/// <param name="Level">Where it stands there.</param>
public sealed record Purchase(string Name, double Price, string Picture, PropertyType Type, int Level)
{
    public static Purchase Of(EduEnvWorkPrototype thing, Context context) =>
        new(thing.Title, context.Services.Properies.PriceOf(thing), thing.Key, thing.Type, thing.Level);

    public static Purchase Of(GaragePrototype car) => new(car.Name, car.Cost, car.Image, PropertyType.Garage, car.WorkLevel);
}
