namespace Game;

/// <summary>Blurs the scene behind a popup. The popup's dimmer does for now.</summary>
public class SceneCameraBlur : Component;
