namespace Game;

/// <summary>Names a template of which copies are made.</summary>
[Serializable]
public class ResGameObject
{
    public string m_ResName = "";

    /// <summary>A new copy in the active scene; null where there is no such template.</summary>
    public static SceneObject? Instantiate(ResGameObject? res) => PrefabSource.Inst.FindPrefab(res?.m_ResName)?.Copy();
}
