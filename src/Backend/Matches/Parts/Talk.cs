using System.Text.Json;
using Game;
using GameMessages;
using LightNet;

namespace Backend;

/// <summary>Passes on what clients say and show to each other, always under the sender's true name. Every match has it.</summary>
sealed class Talk : MatchPart
{
    const int c_LongestVoice = 10;
    const float c_SpareSeconds = 5;

    /// <summary>One speaks at a time.</summary>
    Viewer? m_Speaker;
    float m_SpeechEnd;
    int m_SpokenBytes;

    public override void Command(Viewer from, CmdOrRpc command)
    {
        switch (command)
        {
            case CmdCustomInfo info when from.Seat != null && ReadAction(info.szContent) is { } action:
                action.roleID = from.RoleID;
                Match.Broadcast(new RpcCustomInfo { szContent = Json.Write(action) }, except: from);
                break;
            case CmdUseVoiceChat wish:
                from.HearsVoices = wish.use;
                break;
            case CmdWantVoiceChat wish:
                from.Send(new RpcWantVoiceChat { isAllow = m_Speaker == null });
                if (m_Speaker == null) GiveFloor(from, Math.Clamp(wish.durationSec, 0, c_LongestVoice));
                break;
            case CmdVoiceChat { data.Length: <= InGameVoiceChatUI.MAX_VOICE_FRAG_LEN } voice when from == m_Speaker && m_SpokenBytes <= VoiceData.MostBytes:
                PassOn(from, voice);
                break;
            case CmdEndVoiceChat when from == m_Speaker:
                GiveFloor(null);
                break;
        }
    }

    public override void Tick()
    {
        if (m_Speaker != null && (Match.Time > m_SpeechEnd || !m_Speaker.IsLinked)) GiveFloor(null);
    }

    /// <summary>Who has voices switched off only learns that there was one.</summary>
    void PassOn(Viewer speaker, CmdVoiceChat voice)
    {
        m_SpokenBytes += voice.data.Length;
        foreach (Viewer listener in Match.Viewers)
            if (listener != speaker && listener.IsWatching && (listener.HearsVoices || voice.end))
                listener.Send(new RpcVoiceData { id = VoiceID(speaker), seq = voice.seq, end = voice.end, data = listener.HearsVoices ? voice.data : [] });
    }

    /// <summary>For the time that it takes to record so many seconds, and to listen to them.</summary>
    void GiveFloor(Viewer? speaker, int seconds = 0)
    {
        (m_Speaker, m_SpeechEnd, m_SpokenBytes) = (speaker, Match.Time + 2 * seconds + c_SpareSeconds, 0);
        Match.Broadcast(new RpcVoiceChatStatus { roldID = speaker == null ? 0 : VoiceID(speaker) });
    }

    /// <summary>All who only watch share one.</summary>
    static uint VoiceID(Viewer speaker) => speaker.Seat?.ID ?? 1;

    static ClothAction? ReadAction(string text)
    {
        try { return Json.Read<ClothAction>(text); }
        catch (JsonException) { return null; }
    }
}
