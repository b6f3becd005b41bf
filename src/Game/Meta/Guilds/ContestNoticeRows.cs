using GameMessages;

namespace Game;

// The rows with which the contest of guilds speaks in the panel of invitations. They have no looks yet.

[Unbuilt]
public class UnionMatchInviteItem : Component
{
    public void SetInfo(string unionIcon, string unionName, HeadInfo head, int grade) { }
    public void OnCancel() => Owner.Destroy();
}

[Unbuilt]
public class UnionMatchAppointmentItem : Component
{
    public void SetInfo(UnionMatchInviter designer) { }
    public void OnClickCancel() => Owner.Destroy();
}

[Unbuilt]
public class UnionMatchApplyCallItem : Component
{
    public void OnClickCancel() => Owner.Destroy();
}
