using System.Text.Json;
using Game;
using GameMessages;
using LightNet;

namespace Backend;

/// <summary>Passes on what clients say and show to each other, always under the sender's true name. Every match has it.</summary>
sealed class Talk : MatchPart
{
    const uint c_BulletWords = 1;
    const int c_LongestWords = 60, c_LongestVoiceChunk = 8192;
    const float c_WordsPause = .3f, c_LongestSpeech = 30;

    readonly Dictionary<uint, float> m_NextWords = [];

    /// <summary>One speaks at a time.</summary>
    Viewer? m_Speaker;
    float m_SpeechEnd;

    public override void Command(Viewer from, CmdOrRpc command)
    {
        switch (command)
        {
            case CmdSendWords words when LocalResources.BulletScreenTable.Find(words.wordID) != null && MaySay(from):
                Match.Broadcast(new RpcWitnessWords { type = c_BulletWords, id = from.RoleID, name = from.Name, wordID = words.wordID });
                break;
            case CmdSendCustomWords { words.Length: > 0 and <= c_LongestWords } own when MaySay(from):
                Match.Broadcast(new RpcCustomWitnessWords { id = from.RoleID, name = from.Name, words = own.words });
                break;
            case CmdCustomInfo info when from.Seat != null && ReadAction(info.szContent) is { } action:
                action.roleID = from.RoleID;
                Match.Broadcast(new RpcCustomInfo { szContent = Json.Write(action) }, except: from);
                break;
            case CmdWantVoiceChat:
                from.Send(new RpcWantVoiceChat { isAllow = m_Speaker == null });
                if (m_Speaker == null) GiveFloor(from);
                break;
            case CmdVoiceChat { data.Length: <= c_LongestVoiceChunk } voice when from == m_Speaker:
                Match.Broadcast(new RpcVoiceData { id = VoiceID(from), seq = voice.seq, end = voice.end, data = voice.data }, except: from);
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

    bool MaySay(Viewer from)
    {
        if (Match.Time < m_NextWords.GetValueOrDefault(from.RoleID)) return false;
        m_NextWords[from.RoleID] = Match.Time + c_WordsPause;
        return true;
    }

    void GiveFloor(Viewer? speaker)
    {
        (m_Speaker, m_SpeechEnd) = (speaker, Match.Time + c_LongestSpeech);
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
