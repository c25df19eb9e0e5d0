/*
 * Draws the settings panel of the flying camera, editing in place the fields that the frame update
 * reads.
 */
namespace Tovlin.Effects;

public partial class Singleton_CameraOperatorGodMode
{
    public override void Inspect()
    {
        // With no camera set, this read adopts Camera.Main through the setter, which turns on
        // perspective and lets OnFrame begin flying.
        var camera = MainCam.OrNull();
        if (camera is null ? "Main Camera".TaviLabel().SelectInScene(ref camera).Nl() : "Main Camera".TaviLabel(90).Edit(ref camera).Nl())
            MainCam = camera!;
        // On a shared object, the levelling in Fly would keep pulling the camera's own rotation
        // back to zero.
        if (camera is null)
            "Camera is missing, spin around will not work".TaviLabel().WriteWarning();
        else if (camera.Object == Object)
            "Camera should be a Child Object of the Camera Operator".TaviLabel().WriteWarning();

        "Speed:".TaviLabel("Speed of movement", 50).Edit(ref speed).Nl();
        "Sensitivity:".TaviLabel("How fast camera will rotate", 50).Edit(ref sensitivity).Nl();
        "Flying".TaviLabel("Looking up/down will make camera move up/down.").ToggleIcon(ref simulateFlying).Nl();
        "Disable Rotation".TaviLabel().ToggleIcon(ref _disableRotation).Nl();
        if (!_disableRotation)
            "Rotate without RMB".TaviLabel().ToggleIcon(ref rotateWithoutRmb).Nl();
        "Editor Only".TaviLabel().ToggleIcon(ref _onlyInEditor).Nl();
        // A controller makes OnUpdateInternal return before Fly, so speed and rotation settings
        // then have no effect.
        if (controller is null)
            return;
        "Controller Assigned".TaviLabel().Write();
        tavi.ClickHighlight(controller).Nl();
    }
}
