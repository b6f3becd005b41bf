namespace Game;

/// <summary>Pictures that belong together, such as the frames of a lesson.</summary>
[Serializable]
public class ListTexture
{
    public List<Texture> textures = [];
}
