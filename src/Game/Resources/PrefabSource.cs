namespace Game;

/// <summary>Finds the templates of match objects by name.</summary>
public class PrefabSource : Component
{
    static PrefabSource? s_Inst;
    public static PrefabSource? Inst => s_Inst.IfAlive();

    public SceneObject? FindPrefab(string name) => Templates.Has(name) ? Templates.Find(name) : null;

    protected override void OnCreated() => s_Inst = this;
}
