/*
 * Show creates the scene under the given place and hands it to Fill, which sets the name and
 * picture, slides the car in from the left and starts the hero's celebration.
 */
namespace Tovlin.Features.Garages;

/// <summary>The scene in the congratulation on a new car: the car drives in, and the hero is glad.</summary>
public sealed class NewCarView : Component
{
    private const float OffScreenX = 900;
    private const float DriveTime = 0.8f;

    public Label Title = null!;
    public Image Car = null!;
    public DaskAnimationController Hero = null!;

    public static void Show(SceneObject place, GaragePrototype car, GameApi api) =>
        World.Current.Views.Create("garages/NewCar", place).Get<NewCarView>()!.Fill(car, api);

    private void Fill(GaragePrototype car, GameApi api)
    {
        Title.Text = Text(car.Name);
        api.UiTools.SetSpriteImmediate(Car, car.Image);
        // The layout's own position is the goal. With X at 100, the car starts at -800 and reaches
        // 100 after 0.8 seconds, so the position must be read before it is changed.
        var parked = Car.Placement.AnchoredPosition;
        Car.Placement.AnchoredPosition = parked with { X = parked.X - OffScreenX };
        Car.Placement.MoveX(parked.X, DriveTime, Ease.OutCubic);
        api.Services.DaskAnimationService.Celebrate(PropertyType.Transport, Hero).Forget("being glad of a car");
    }
}
