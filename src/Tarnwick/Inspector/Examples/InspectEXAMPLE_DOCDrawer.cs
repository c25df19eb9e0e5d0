namespace Tarnwick.Inspector.Examples;

/// <summary>Tells an editor to draw the example's page.</summary>
[TAVI_Inspector_Override(typeof(Tavi_ExampleComponent))]
internal sealed class InspectEXAMPLE_DOCDrawer : TAVI_Inspector_Override;
