namespace Game;

/// <summary>Puts an effect into the scene where the mouse points.</summary>
[Unused("A general part that no template needs so far.")]
public class CreateObjectOnMouse : Component
{
    public SceneObject? ob;
    public AudioItem? m_ClickSound;

    public void CreateFx()
    {
        if (ob == null || Scenes.GetAll<Camera>().FirstOrDefault() is not { } camera) return;
        ob.Copy().Position = camera.ScreenToScene(Input.Mouse);
        SoundManager.PlayOnce(m_ClickSound);
    }
}
