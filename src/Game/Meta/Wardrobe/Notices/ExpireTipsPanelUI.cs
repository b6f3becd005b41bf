namespace Game;

/// <summary>Where notices of what runs out stand, one below the other.</summary>
public class ExpireTipsPanelUI : Component
{
    static ExpireTipsPanelUI? s_Inst;

    /// <summary>Null in a scene without one.</summary>
    public static SceneObject? m_ExpireTipsPanelTransform => s_Inst.IfAlive()?.Owner;

    protected override void OnCreated() => s_Inst = this;
}
