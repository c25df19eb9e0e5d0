namespace Tarnwick.Inspector.Examples;

/// <summary>Tells an authoring tool to draw the page of the example component.</summary>
[TAVI_Inspector_Override(typeof(Tavi_ExampleComponent))]
internal sealed class InspectEXAMPLE_DOCDrawer : TAVI_Inspector_Override;
