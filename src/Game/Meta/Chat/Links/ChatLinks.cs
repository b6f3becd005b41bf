namespace Game;

/// <summary>Carries the three links of the chat. They begin in the lobby, outlive its scene, and end with the login.</summary>
public class ChatLinks : Component
{
    static ChatLinks? s_Inst;

    uint m_RoleID;

    bool IsStale => m_RoleID != LocalDataCenter.MyRoleID;

    /// <summary>Sees to it that the player who is logged in has them.</summary>
    public static void Open()
    {
        if (s_Inst.Alive() && s_Inst.IsStale) s_Inst.Owner.Destroy();
        if (!s_Inst.Alive() && LocalPlayerDatabase.LoginInfo != null) Templates.Make(nameof(ChatLinks));
        if (GameVoice.GameVoiceService.instance == null) Templates.Make("VoiceService");
    }

    protected override void OnCreated()
    {
        m_RoleID = LocalDataCenter.MyRoleID;
        this.BecomeOnly(ref s_Inst);
    }

    protected override void OnFrame()
    {
        if (IsStale) Owner.Destroy();
    }
}
