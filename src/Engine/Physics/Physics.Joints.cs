namespace Engine;

public static partial class Physics
{
    private static readonly List<Joint> Breaking = [];

    private static void BreakJoints()
    {
        foreach (Joint joint in Joints)
        {
            if (joint.IsBroken)
                Breaking.Add(joint);
        }
        foreach (Joint joint in Breaking)
            joint.Object.Drop(joint);
        Breaking.Clear();
    }
}
