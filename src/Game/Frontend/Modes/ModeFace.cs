namespace Game;

/// <summary>Makes a door look like its mode: the plate in its colour, its picture and its name.</summary>
public class ModeFace : Component
{
    public Image m_Plate;
    public SceneObject m_Art;
    public Text m_Name, m_Info;

    SceneObject? m_Picture;

    public void Show(GameMode mode)
    {
        m_Plate.Sprite = SpriteSource.Inst.FindSprite(mode.Plate);
        m_Picture?.Destroy();
        m_Picture = Templates.Find(mode.Art)?.Copy(m_Art);
        // Below what a door adds to it.
        m_Picture?.SiblingIndex = 0;
        m_Name.Value = mode.Title;
        m_Info.Value = mode.Info;
    }
}
